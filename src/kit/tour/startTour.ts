import { observable } from 'mobx';
import type { ViewInstance } from 'react-native';
import { overlayNames } from '@/foundation';
import { Navigation, warn } from '@/native';

export interface TourStep {
  /** The part of the screen that is lit. The step is left out if it isn't drawn. */
  zone: { readonly current: ViewInstance | null };
  text: string;
  cornerRadius?: number;
  /** How far the light reaches beyond the zone. */
  maskOffset?: number;
}

export interface Tour {
  steps: TourStep[];
  onStart?: () => void;
  /** The person has seen the tour to its end. */
  onStop?: () => void;
  /** The person has left the tour earlier. */
  onSkip?: () => void;
  /** The text of the last button. */
  onStopTitle?: string;
}

/** The tour that starts or runs. */
const current = observable.box<Tour | undefined>(undefined, { deep: false });

/** Whether the tour that starts or runs explains this part of the screen. */
export const isExplained = (zone: TourStep['zone']) => Boolean(current.get()?.steps.some((step) => step.zone === zone));

/**
 * Leads the person over the screen: lights one zone after the other, with a text beside it. Nothing happens if none of
 * the zones can be seen, or if a sheet has been opened meanwhile.
 */
export async function startTour(tour: Tour) {
  // The second tap of a double tap must not start the tour once more.
  if (current.get()) return;
  current.set(tour);
  const onClose = () => current.set(undefined);
  try {
    await Navigation.showOverlay(overlayNames.tour, { ...tour, onClose }, { onlyAlone: true });
  } catch (error) {
    onClose();
    warn('The tour could not start:', error);
  }
}
