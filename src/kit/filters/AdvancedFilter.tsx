import { observer } from 'mobx-react';
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Const, Icons, StringUtils, formatDate, getTheme, i18n, showNotification, toJalali } from '@/foundation';
import { EdgeToEdge } from '../EdgeToEdge';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import {
  type ActiveFilters,
  type DayRange,
  type FilterOption,
  type InstantFilter,
  lastMonths,
  problemWith,
} from './ActiveFilters';
import { chooseBank, chooseDays, chooseOption, typeText } from './sheets';

/** Which chips a list has. */
interface FilterConfig {
  /** The list covers days: these last months, until others are chosen. */
  months?: number;
  atMostOneYear?: boolean;
  transactionTypes?: FilterOption[];
  showBankFilter?: boolean;
  showTrackingIdFilter?: boolean;
  showDescriptionFilter?: boolean;
  showInstantFilters?: InstantFilter[];
}

interface Props {
  filterConfig: FilterConfig;
  /** What the list shows: the chips say nothing else. */
  filters: ActiveFilters;
  onApply: (filters: ActiveFilters) => void;
}

interface Chip {
  key: string | number;
  text: string;
  isActive: boolean;
  choose: () => void;
  clear: () => void;
}

/** The chips above a list that can be narrowed. Those that are in force stand first. */
export const AdvancedFilter = observer(function AdvancedFilter(props: Props) {
  const chips = chipsOf(props);
  const active = chips.filter(({ isActive }) => isActive);
  const row = useRef<ScrollViewInstance>(null);
  const inForce = active.map(({ key }) => key).join();
  useEffect(() => row.current?.scrollTo({ x: 0 }), [inForce]);
  return (
    <EdgeToEdge>
      <ScrollView
        ref={row as never}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {[...active, ...chips.filter(({ isActive }) => !isActive)].map((chip) => (
          <ChipView key={chip.key} chip={chip} />
        ))}
      </ScrollView>
    </EdgeToEdge>
  );
});

function chipsOf({ filterConfig: config, filters, onApply }: Props) {
  const chips: Chip[] = [];
  const apply = (changes: ActiveFilters) => onApply({ ...filters, ...changes });
  const names = i18n.advancedFilter.modal;

  if (config.months) chips.push(daysChip(config, filters.days, (days) => apply({ days })));
  if (config.transactionTypes) {
    const { transactionType: chosen } = filters;
    chips.push({
      key: 'transactionType',
      text: chosen?.value ?? names.transactionTitle,
      isActive: Boolean(chosen?.chipsType.length),
      choose: () =>
        chooseOption(names.transactionTitle, config.transactionTypes!, chosen, (transactionType) =>
          apply({ transactionType }),
        ),
      clear: () => apply({ transactionType: undefined }),
    });
  }
  if (config.showBankFilter || filters.sourceBank) {
    const { sourceBank: chosen } = filters;
    chips.push({
      key: 'sourceBank',
      text: chosen?.name ?? names.sourceBankTitle,
      isActive: Boolean(chosen),
      choose: () => chooseBank(names.sourceBankTitle, chosen, (sourceBank) => apply({ sourceBank })),
      clear: () => apply({ sourceBank: undefined }),
    });
  }
  const textChip = (
    key: 'trackingNumber' | 'description',
    name: string,
    look: { placeholder: string; isNumber?: boolean },
  ): Chip => {
    const text = filters[key] ?? '';
    return {
      key,
      text: text || name,
      isActive: Boolean(text),
      choose: () => typeText(name, { text, ...look }, (typed) => apply({ [key]: typed })),
      clear: () => apply({ [key]: undefined }),
    };
  };
  const { trackingNumber, note } = i18n.payment;
  if (config.showTrackingIdFilter) {
    chips.push(textChip('trackingNumber', names.trackingNumberTitle, { placeholder: trackingNumber, isNumber: true }));
  }
  if (config.showDescriptionFilter) chips.push(textChip('description', names.descriptionTitle, { placeholder: note }));

  const { instantFilters = [] } = filters;
  for (const filter of config.showInstantFilters ?? []) {
    const others = instantFilters.filter(({ key }) => key !== filter.key);
    const isActive = others.length < instantFilters.length;
    chips.push({
      key: filter.key,
      text: filter.title,
      isActive,
      choose: () => !isActive && apply({ instantFilters: [...others, filter] }),
      clear: () => apply({ instantFilters: others }),
    });
  }
  return chips;
}

/** Names the year only where it isn't this one. */
function dayText(day: Date) {
  const { dayMonth, dayMonthNameYear } = Const.dateFormat;
  return formatDate(day, toJalali(day).year === toJalali(new Date()).year ? dayMonth : dayMonthNameYear);
}

const rangeText = ({ from, to }: DayRange) => [from, to].map(dayText).join(' - ');

/** A list always covers some days, so this chip is always in force. Clearing it leads back to the last months. */
function daysChip(
  { months = 1, atMostOneYear }: FilterConfig,
  chosen: DayRange | undefined,
  apply: (days?: DayRange) => void,
): Chip {
  const { modal, showNotif } = i18n.advancedFilter;
  const usual = lastMonths(months);
  const days = chosen ?? usual;
  const text = rangeText(days);
  return {
    key: 'date',
    text,
    isActive: true,
    choose: () => chooseDays(modal.dateTitle, days, (range) => problemWith(range, atMostOneYear), apply),
    clear: () =>
      text === rangeText(usual)
        ? showNotification('info', StringUtils.replacePlaceholders(showNotif, months))
        : apply(),
  };
}

const ChipView = observer(function ChipView({ chip: { text, isActive, choose, clear } }: { chip: Chip }) {
  const { background, text: colors } = getTheme();
  return (
    <View
      style={[
        styles.chip,
        isActive
          ? { backgroundColor: background.active, borderColor: colors.success }
          : { backgroundColor: background.surface, borderColor: background.level4 },
      ]}
    >
      {isActive && (
        <Pressable role="button" aria-label={`${i18n.general.remove} ${text}`} onPress={clear} style={styles.clear}>
          <QorIcon icon={Icons.cancel} size={16} />
        </Pressable>
      )}
      <Pressable role="button" onPress={choose} style={[styles.name, !isActive && styles.alone]}>
        <QorText fontWeight="semiBold" numberOfLines={1} isCut style={styles.text}>
          {text}
        </QorText>
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 10, paddingBottom: 10 },
  chip: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 23 },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  name: { minHeight: 44, justifyContent: 'center', paddingEnd: 18 },
  alone: { paddingStart: 18 },
  text: { maxWidth: 220 },
});
