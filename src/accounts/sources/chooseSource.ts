import { Screens, navigateTo } from '@/shell';
import type { SourceScreenProps } from './TransferSourceScreen';

/** Lets the person choose where money comes from. */
export const chooseSource = ({ isModal = false, ...request }: SourceScreenProps) =>
  navigateTo({ screen: Screens.transfer.source, isModal, props: { ...request, isModal } });
