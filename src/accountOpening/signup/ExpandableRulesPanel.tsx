/*
 * Holds the rules for user name and password and shows them in a panel that folds. Each rule pairs
 * a sentence with the keys of the checks behind it. The panel compares those keys with the results
 * it is given and colours each rule by them. It does no validation itself.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, type StringUtils, getTheme, i18n } from '@/foundation';
import { Foldable } from '@/kit/Foldable';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/**
 * Keys are compared as plain strings. They must be spelled exactly as in the results, because the
 * compiler won't notice one that never matches.
 */
interface ValidationRule {
  /** The rule in the words for the person. */
  title: string;
  /** The checks that it stands for. */
  keys: string[];
}
type Checks = ReturnType<typeof StringUtils.validatePassword>['status'];

/**
 * A function, so that the words are read from i18n at each call.
 */
export function usernameRules(): ValidationRule[] {
  const { userMinLength, numberAndLetter, userValidSymbols, smallLetter } = i18n.defineCustomer.usernamePassword;
  // hasLower stands in two rules, so a name that fails that check breaks both.
  return [
    { title: userMinLength, keys: ['lengthOk'] },
    { title: numberAndLetter, keys: ['hasLower', 'hasNumber'] },
    { title: userValidSymbols, keys: ['invaliCharachter'] },
    { title: smallLetter, keys: ['hasLower', 'startWithSmallLetter'] },
  ];
}

/**
 * Four checks share one sentence here, and failing a single one marks the whole rule as broken.
 */
export function passwordRules(): ValidationRule[] {
  const { passMinLength, passValidCharacters, advicePass } = i18n.defineCustomer.usernamePassword;
  return [
    { title: passMinLength, keys: ['lengthOk'] },
    { title: passValidCharacters, keys: ['hasLower', 'hasNumber', 'hasUpper', 'hasSymbol'] },
    // Only advice: nothing can check it.
    { title: advicePass, keys: [] },
  ];
}

/** The rules of the field above. Once something is typed, each shows whether the text keeps it. */
export const ExpandableRulesPanel = observer(function ExpandableRulesPanel({
  isOpen,
  rules,
  checks,
}: {
  isOpen: boolean;
  /**
   * The title is the React key and the spoken label, so it must be unique within the list.
   */
  rules: ValidationRule[];
  /** Absent as long as nothing is typed. */
  checks: Checks | undefined;
}) {
  const { primary, success, warning } = getTheme().text;
  return (
    <Foldable isOpen={isOpen}>
      <View style={styles.rules}>
        {rules.map(({ title, keys }) => {
          // A truthy status means that the check has failed. If hasNumber comes with one, each
          // rule that lists hasNumber is broken.
          const isBroken = checks?.some(({ key, status }) => status && keys.includes(key));
          // Before anything is typed a rule is neither broken nor kept, and its icon has the
          // primary colour.
          const isKept = Boolean(checks) && !isBroken;
          return (
            <View
              key={title}
              role="checkbox"
              aria-checked={isKept}
              aria-label={title}
              {...{ 'aria-readonly': true }}
              style={styles.rule}
            >
              <QorIcon
                icon={Icons.notifications.info}
                size={16}
                color={isBroken ? warning : isKept ? success : primary}
              />
              <QorText numberOfLines={3} style={[styles.text, isBroken && { color: warning }]}>
                {title}
              </QorText>
            </View>
          );
        })}
      </View>
    </Foldable>
  );
});

const styles = StyleSheet.create({
  rules: { gap: 6, paddingBottom: 14, paddingHorizontal: 4 },
  rule: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, fontSize: Metrics.fontSize.S },
});
