/*
 * Loads an operator's packages when the screen is mounted, then narrows and groups them on the
 * device as chips are chosen. The load holds the full list and the state holds only the chosen
 * filters, so what is shown is worked out again on each render. A tapped package is joined to the
 * line and passed to `choosePayer`.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Metrics, i18n, rials } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { ActiveFilters } from '@/kit/filters/ActiveFilters';
import { AdvancedFilter } from '@/kit/filters/AdvancedFilter';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Load } from '@/model/Load';
import { type InternetPackage, textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import type { Line } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';
import { choosePayer } from './choosePayer';
import { askForPackages, chipsOf, narrowed, sectionsOf } from './packages';

interface Props {
  line: Line;
  entry: RechargeEntry;
}

/** The internet packages of an operator. A tap on one leads on to paying for it. */
export const InternetScreen = observer(
  class InternetScreen extends BaseScreen<Props, { filters: ActiveFilters }> {
    override state = { filters: {} as ActiveFilters };
    /**
     * The line is read when the load runs, so a retry asks for the line in the props at that
     * moment.
     */
    packages = new Load(() => askForPackages(this.props.line));

    override componentDidMount() {
      void this.packages.start();
    }

    /**
     * Serves both applying and clearing, and replaces the earlier filters as a whole. As an arrow
     * function it keeps `this` when passed on as a prop.
     */
    narrow = (filters: ActiveFilters) => this.setState({ filters });

    /**
     * The order matters: the fields after the spread replace those of the line, so the amount is
     * the package's price whatever the line held before.
     */
    buy = (packageItem: InternetPackage) => {
      const { line, entry } = this.props;
      choosePayer({ ...line, packageItem, amount: packageItem.amount }, entry);
    };

    override render() {
      const { packages } = this;
      return (
        <ScreenView title={i18n.recharge.internet} hasPadding>
          <LoadView
            load={packages}
            waiting={<Waiting />}
            failed={<ErrorView message={textOfFailure(packages.failure)} onTryAgain={() => void packages.start()} />}
            isEmpty={(all) => !all.length}
            empty={<EmptyListView message={i18n.recharge.noPackages} />}
          >
            {(all) => this.renderPackages(all)}
          </LoadView>
        </ScreenView>
      );
    }

    /** The packages for one kind of SIM card are few, and have no sections. */
    renderPackages(all: InternetPackage[]) {
      const { filters } = this.state;
      // A line without a `simType` gets sections and type chips; one with it gets a plain list.
      const hasTypes = !this.props.line.simType;
      // Before the first choice `instantFilters` is undefined, and an empty list is passed
      // instead. The chips are made from `all`, not from `shown`, so narrowing doesn't take away
      // the chips needed to undo it.
      const shown = narrowed(all, filters.instantFilters ?? []);
      // The empty title gives a single section whose heading is skipped. If the filters leave
      // nothing, that section has no rows and the message above it appears, with the chips still
      // in place. An empty answer from the service is handled earlier, by `isEmpty`.
      const sections = hasTypes ? sectionsOf(shown) : [{ title: '', data: shown }];
      return (
        <>
          <AdvancedFilter
            filterConfig={{ showInstantFilters: chipsOf(all, { hasTypes }) }}
            onApply={this.narrow}
            onClear={this.narrow}
          />
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.end}>
            {!shown.length && <EmptyListView message={i18n.recharge.noPackages} />}
            {sections.map(({ title, data }) => (
              <View key={title}>
                {Boolean(title) && (
                  <QorText isSecondary style={styles.title}>
                    {title}
                  </QorText>
                )}
                {data.map((each) => (
                  <PackageRow key={each.code} packageItem={each} onPress={this.buy} />
                ))}
              </View>
            ))}
          </ScrollView>
        </>
      );
    }
  },
);

const PackageRow = observer(function PackageRow({
  packageItem,
  onPress,
}: {
  packageItem: InternetPackage;
  /**
   * Takes the package as an argument, so one `buy` function serves all rows.
   */
  onPress: (packageItem: InternetPackage) => void;
}) {
  return (
    <QorView bgColor="surface" activeOpacity={0.7} onPress={() => onPress(packageItem)} style={styles.row}>
      <QorText fontWeight="semiBold" numberOfLines={1} style={styles.name}>
        {packageItem.name.trim()}
      </QorText>
      <QorText fontWeight="semiBold" color="success">
        {rials(packageItem.amount)}
      </QorText>
    </QorView>
  );
});

/**
 * Uses the same `row` style as the packages, so the placeholder rows have their minimum height and
 * spacing.
 */
const Waiting = () => (
  <>
    <View style={styles.chips}>
      {[0, 1, 2, 3].map((chip) => (
        <QorSkeletonLine key={chip} bgColor="surface" width={84} height={44} radius={22} />
      ))}
    </View>
    {[0, 1, 2, 3, 4, 5, 6, 7].map((row) => (
      <QorView key={row} bgColor="surface" style={styles.row}>
        <QorSkeletonLine width={130} />
        <QorSkeletonLine width={90} />
      </QorView>
    ))}
  </>
);

/**
 * `overflow: 'hidden'` is for the waiting chips: four of 84 with three gaps of 10 need 366, and on
 * a narrower screen the last one is cut off. `flexShrink` makes a long name give way to the price.
 */
const styles = StyleSheet.create({
  end: { paddingBottom: 20 },
  title: { textAlign: 'center', marginVertical: 8, fontSize: Metrics.fontSize.M },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 60,
    marginBottom: 8,
    paddingHorizontal: 14,
    borderRadius: Metrics.radius.M,
  },
  name: { flexShrink: 1 },
  chips: { flexDirection: 'row', gap: 10, marginBottom: 14, overflow: 'hidden' },
});
