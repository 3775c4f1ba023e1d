import { observer } from 'mobx-react';
import { Children, Component, type ReactElement, type ReactNode, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/foundation';
import { Pager } from '@/kit/pages/Pager';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import { Locale } from '@/native';

interface PageProps {
  title: string;
  badge?: string | number;
  testID?: string;
  children?: ReactNode;
}

/** One page of a `TabView`. */
export const PageView = ({ children }: PageProps) => (
  <View dir={Locale.direction} style={styles.page}>
    {children}
  </View>
);

interface Props {
  children: ReactNode;
  onTabChange?: (page: number) => void;
  defaultActiveTab?: number;
  scrollEnabled?: boolean;
}

/**
 * Pages with their titles above them, numbered in the order of the children. The last child is at the right edge and is
 * shown first, in English too.
 */
export const TabView = observer(
  class TabView extends Component<Props, { active: number }> {
    pager = createRef<Pager>();
    opening: ReturnType<typeof setTimeout> | undefined;
    override state = { active: this.pages.length - 1 };

    get pages() {
      return Children.toArray(this.props.children) as ReactElement<PageProps>[];
    }

    override componentDidMount() {
      const { defaultActiveTab } = this.props;
      if (defaultActiveTab !== undefined) this.opening = setTimeout(() => this.go(defaultActiveTab), 100);
    }

    override componentWillUnmount() {
      clearTimeout(this.opening);
    }

    go(active: number) {
      // Somebody may choose a page before the first one has been opened.
      clearTimeout(this.opening);
      this.setState({ active });
      this.pager.current?.go(active);
    }

    move = (position: number) => {
      const active = Math.round(position);
      if (active !== this.state.active) this.setState({ active });
    };

    override render() {
      const { active } = this.state;
      const { pages } = this;
      const share = 100 / pages.length;
      return (
        <View dir="rtl" style={styles.page}>
          <View role="tablist" style={styles.header}>
            {pages
              .map(({ props: { title, badge, testID } }, index) => (
                <Pressable
                  key={index}
                  role="tab"
                  aria-selected={index === active}
                  onPress={() => this.go(index)}
                  style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
                >
                  <QorText fontWeight="semiBold" testId={testID ?? ''}>
                    {title}
                  </QorText>
                  {badge !== undefined && badge !== '' && (
                    <QorBadge color={index === active ? 'green' : 'default'}>{badge}</QorBadge>
                  )}
                </Pressable>
              ))
              .reverse()}
            <View
              style={[
                styles.underline,
                {
                  width: `${share}%`,
                  start: `${(pages.length - 1 - active) * share}%`,
                  backgroundColor: Colors.general.primary,
                },
              ]}
            />
          </View>
          <View style={styles.page}>
            <View style={styles.shadow} />
            <Pager
              ref={this.pager}
              onPosition={this.move}
              onSettle={this.props.onTabChange}
              scrollEnabled={this.props.scrollEnabled}
            >
              {pages}
            </Pager>
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', minHeight: 0 },
  header: { flexDirection: 'row' },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 48 },
  pressed: { opacity: 0.7 },
  underline: {
    position: 'absolute',
    bottom: 0,
    height: 2,
    transitionProperty: 'inset-inline-start',
    transitionDuration: '200ms',
  },
  shadow: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    height: 10,
    zIndex: 1,
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(#00000011, #00000000)',
  },
});
