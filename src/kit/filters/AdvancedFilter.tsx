/*
 * Shows a scrollable row of filter chips and keeps what is chosen in its own state. A tap on a
 * chip leads through `chipsOf` to a sheet or straight to `apply`, which stores the change and then
 * reports the complete set to `onApply`. Switching off an instant filter goes through
 * `clearInstant` to `onClear` instead. An owner can also read the current values through a ref at
 * any time, and can set the usual days from an answer of the server.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n, parseDate } from '@/foundation';
import { EdgeToEdge } from '../EdgeToEdge';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { type ActiveFilters, type DayRange, type InstantFilter, lastMonths, requestRange } from './ActiveFilters';
import type { FilterConfig } from './FilterConfig';
import { type Chip, type Chosen, chipsOf } from './chips';

interface Props {
  filterConfig: FilterConfig;
  onApply: (filters: ActiveFilters) => void;
  /** An instant filter was switched off: these are left. */
  onClear?: (filters: { instantFilters: InstantFilter[] }) => void;
}

/**
 * `serverDays` is kept apart from `days`, so that clearing the chosen days can fall back to it.
 */
interface State extends Chosen {
  /** The days that the server covers where none are asked for. */
  serverDays?: DayRange;
}

/**
 * The chips above a list that can be narrowed. Those that are in force stand first. The bar holds what is chosen: its
 * owner reads it for each request.
 */
export const AdvancedFilter = observer(
  class AdvancedFilter extends Component<Props, State> {
    /**
     * The config is read here once, when the bar is mounted. An option that is marked as active in
     * a later config doesn't replace the choice.
     */
    override state: State = {
      transactionType: this.props.filterConfig.transactionTypes?.find(({ active }) => active),
      trackingNumber: '',
      description: '',
      instantFilters: [],
    };
    row = createRef<ScrollViewInstance>();

    /**
     * Gives null where the list has no date filter. The range is worked out anew on each call, so
     * an end that lies today moves on with the clock.
     */
    getFilteredFromDateForRequest() {
      return this.range?.fromDate ?? null;
    }

    getFilteredToDateForRequest() {
      return this.range?.toDate ?? null;
    }

    getFilteredBankId() {
      return this.state.sourceBank?.id;
    }

    /**
     * An empty string means that no tracking number is asked for, unlike the bank and the type,
     * which are undefined then.
     */
    getFilteredTrackingNumber() {
      return this.state.trackingNumber;
    }

    getDescription() {
      return this.state.description;
    }

    /**
     * Hands out the server's words of the option, not the option itself.
     */
    getFilteredTransactionType() {
      return this.state.transactionType?.chipsType;
    }

    /** Makes these days the usual ones of the list. */
    setDefaultServerFromAndDate({ fromDate, toDate }: { fromDate: string; toDate: string }) {
      // Both dates must be readable. If one isn't, the usual days stay as they were.
      const [from, to] = [parseDate(fromDate), parseDate(toDate)];
      if (from && to) this.setState({ serverDays: { from, to } });
    }

    /** Other days than the usual ones were chosen. */
    get hasOwnDays() {
      return Boolean(this.state.days);
    }

    /**
     * Days from the server win over the config. Without either, the list covers one month.
     */
    get usualDays() {
      return this.state.serverDays ?? lastMonths(this.props.filterConfig.showNotificationDefaultDateRange ?? 1);
    }

    /**
     * Undefined without a date filter: the getters above turn that into null, and spreading it in
     * `apply` adds no dates.
     */
    get range() {
      if (!this.props.filterConfig.showDateFilter) return undefined;
      return requestRange(this.state.days ?? this.usualDays);
    }

    get chips() {
      const { filterConfig } = this.props;
      const { usualDays, state: chosen, apply, clearInstant } = this;
      // `apply` and `clearInstant` are arrow functions, so they keep their `this` when the chips
      // call them later.
      const chips = chipsOf({ filterConfig, usualDays, chosen, apply, clearInstant });
      const active = chips.filter(({ isActive }) => isActive);
      // Both groups keep the order of `chipsOf`. Chips 1, 2 and 3 with 2 in force are drawn as 2,
      // 1, 3.
      return { active, others: chips.filter((chip) => !active.includes(chip)) };
    }

    /**
     * A key that is present with the value undefined clears that choice, while a missing key
     * leaves it alone.
     */
    apply = (changes: Partial<Chosen>) =>
      this.change(changes, () => {
        // This runs after the state was updated, so `this.state` and `this.range` already contain
        // the change. Empty choices are left out of the report; `instantFilters` is passed even
        // when it is empty.
        const { transactionType, sourceBank, trackingNumber, description, instantFilters } = this.state;
        this.props.onApply({
          ...this.range,
          ...(transactionType && { transactionType }),
          ...(sourceBank && { sourceBank }),
          ...(trackingNumber && { trackingNumber }),
          ...(description && { description }),
          instantFilters,
        });
      });

    /**
     * Takes the filters that are left, not the one that was switched off.
     */
    clearInstant = (instantFilters: InstantFilter[]) =>
      this.change({ instantFilters }, () => this.props.onClear?.({ instantFilters }));

    /** The chips in force change places, so the row is shown from its beginning again. */
    change(changes: Partial<Chosen>, changed: () => void) {
      // The callback form matters: React may apply the state later, and the owner must not be told
      // before the getters give the new values.
      this.setState(changes as State, () => {
        this.row.current?.scrollTo({ x: 0 });
        changed();
      });
    }

    override render() {
      const { active, others } = this.chips;
      return (
        <EdgeToEdge>
          <ScrollView
            ref={this.row as never}
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.row}
          >
            {[...active, ...others].map((chip) => (
              <ChipView key={chip.key} chip={chip} />
            ))}
          </ScrollView>
        </EdgeToEdge>
      );
    }
  },
);
/**
 * The type for a ref to the bar, through which an owner reaches the getters and
 * `setDefaultServerFromAndDate`.
 */
export type FilterBar = InstanceType<typeof AdvancedFilter>;

/**
 * An active chip has two separate buttons, so tapping its name opens the choice again and doesn't
 * clear it. An inactive one has no cancel button, and `alone` gives the name the space at its
 * start that the icon fills otherwise.
 */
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
