/*
 * Turns the rules for a user name and a password into rows of icon and text, coloured by the
 * result of the validation. The two builders pair each text with the keys of the checks it stands
 * for, and the component looks those keys up in `checks`. It keeps no state of its own, so the
 * parent has to pass new checks after each change of the text.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, type StringUtils, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** A rule in the words for the person, and the checks that it stands for. */
type Rule = [text: string, ...checks: string[]];
type Checks = ReturnType<typeof StringUtils.validatePassword>['status'];

/**
 * The keys have to match those of the validation letter for letter, or a broken rule would go
 * unnoticed. `hasLower` stands under two rules, so its failure breaks both.
 */
export function usernameRules(): Rule[] {
  const { userMinLength, numberAndLetter, userValidSymbols, smallLetter } = i18n.defineCustomer.usernamePassword;
  return [
    [userMinLength, 'lengthOk'],
    [numberAndLetter, 'hasLower', 'hasNumber'],
    [userValidSymbols, 'invaliCharachter'],
    [smallLetter, 'hasLower', 'startWithSmallLetter'],
  ];
}

export function passwordRules(): Rule[] {
  const { passMinLength, passValidCharacters, advicePass } = i18n.defineCustomer.usernamePassword;
  return [
    [passMinLength, 'lengthOk'],
    [passValidCharacters, 'hasLower', 'hasNumber', 'hasUpper', 'hasSymbol'],
    // Only advice: nothing can check it.
    [advicePass],
  ];
}

/** The rules of a field. Once something is typed, each shows whether the text keeps it. */
export const FieldRules = observer(function FieldRules({
  rules,
  checks,
}: {
  /**
   * The text of a rule is also the React key of its row, so no two rules may share one.
   */
  rules: Rule[];
  /** Absent as long as nothing is typed. */
  checks: Checks | undefined;
}) {
  const { primary, success, warning } = getTheme().text;
  return (
    <View style={styles.rules}>
      {rules.map(([text, ...names]) => {
        // A truthy `status` reports a failed check, and one of them is enough to break the rule.
        // If only `hasNumber` is reported for a password, its second rule is broken and the one
        // about the length is kept.
        const isBroken = checks?.some(({ key, status }) => status && names.includes(key));
        // Without checks a rule is neither broken nor kept and has the primary colour.
        const isKept = Boolean(checks) && !isBroken;
        return (
          <View
            key={text}
            role="checkbox"
            aria-checked={isKept}
            aria-label={text}
            {...{ 'aria-readonly': true }}
            style={styles.rule}
          >
            <QorIcon
              icon={Icons.notifications.info}
              size={16}
              color={isBroken ? warning : isKept ? success : primary}
            />
            <QorText numberOfLines={3} style={[styles.text, isBroken && { color: warning }]}>
              {text}
            </QorText>
          </View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  rules: { gap: 6, paddingBottom: 14, paddingHorizontal: 4 },
  rule: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, fontSize: Metrics.fontSize.S },
});
