// QorKit: the components that everything else is made of. The gallery shows each of them.
export { QorAnimatedView } from './QorAnimatedView';
export { QorBadge } from './QorBadge';
export { QorButton } from './QorButton';
export { QorIcon } from './QorIcon';
export { QorImage } from './QorImage';
export { QorSkeletonCircle, QorSkeletonLine } from './Skeleton';
export { QorText } from './QorText';
export { QorView } from './QorView';
export { QorRadioButton } from './fields/QorCheckBox';
export { QorPicker } from './fields/QorPicker';
export { QorSwitch } from './fields/QorSwitch';
export { QorTextInput } from './fields/QorTextInput';
export { QorFlatList } from './lists/QorFlatList';
export { QorListView } from './lists/QorListView';
