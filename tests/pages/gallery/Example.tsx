import { observer } from 'mobx-react';
import { Children, type ReactElement, type ReactNode, createContext, isValidElement, useContext } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Icons, Metrics, getTheme } from '@/foundation';
import { QorText } from '@/kit/QorKit';

/** The components that the example around is about. */
const Shown = createContext<unknown[]>([]);

/** A component: its name, when to use it, and how it looks. Above each look stand the options of what `of` names. */
export const Example = observer(function Example({
  name,
  of = [],
  use,
  children,
}: {
  name: string;
  of?: unknown;
  use: string;
  children: ReactNode;
}) {
  return (
    <View testID={name} style={[styles.example, { borderColor: getTheme().background.level4 }]}>
      <View dir="ltr" style={styles.words}>
        <QorText fontWeight="semiBold" role="heading" aria-level={2} numberOfLines={4} style={styles.name}>
          {name}
        </QorText>
        <QorText isSecondary numberOfLines={5} style={styles.use}>
          {use}
        </QorText>
      </View>
      <Shown value={[of].flat()}>
        <Looks>{children}</Looks>
      </Shown>
    </View>
  );
});

/** Small ones side by side. */
export const Row = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    <Looks style={styles.small}>{children}</Looks>
  </View>
);

const Looks = ({ children, style }: { children: ReactNode; style?: ViewStyle }) => {
  const shown = useContext(Shown);
  return Children.map(children, (child) => {
    if (!isValidElement<object>(child) || !shown.includes(child.type)) return child;
    return (
      <Look options={optionsOf(child)} style={style}>
        {child}
      </Look>
    );
  });
};

/** One look of a component, and the options that lead to it. */
export const Look = observer(function Look({
  options,
  style,
  children,
}: {
  options: string;
  style?: ViewStyle;
  children: ReactNode;
}) {
  return (
    <View style={[styles.look, style]}>
      {Boolean(options) && (
        <Text dir="ltr" style={[styles.options, { color: getTheme().text.third }]}>
          {options}
        </Text>
      )}
      {children}
    </View>
  );
});

/** Options that stand nowhere: almost every example has them, or they are seen anyway. */
const usual =
  /^(children|style|ref|test\w*|width|height|source|value|amount|data|items?|text|title|label|name|placeholder|on[A-Z]\w*)$/;

const optionsOf = ({ props }: ReactElement<object>) =>
  Object.entries(props)
    .filter(([option, value]) => !usual.test(option) && value !== undefined)
    .map(([option, value]) => written(option, value))
    .join('  ');

function written(option: string, value: unknown) {
  if (value === true) return option;
  const icon = Object.entries(Icons).find(([, code]) => code === value);
  if (icon) return `${option}={Icons.${icon[0]}}`;
  if (typeof value === 'number' || value === false) return `${option}={${value}}`;
  // Of texts for people, colours and functions the name says enough.
  return typeof value === 'string' && /^\w*$/.test(value) ? `${option}="${value}"` : option;
}

const styles = StyleSheet.create({
  example: { paddingHorizontal: 15, paddingVertical: 24, gap: 16, borderBottomWidth: 1 },
  words: { gap: 4 },
  name: { textAlign: 'left', fontSize: Metrics.fontSize.L },
  use: { textAlign: 'left', fontSize: Metrics.fontSize.S, lineHeight: 18 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 16, rowGap: 14 },
  look: { gap: 6 },
  small: { maxWidth: '47%', alignItems: 'flex-start' },
  options: { fontFamily: 'monospace', fontSize: 11, lineHeight: 15, textAlign: 'left' },
});
