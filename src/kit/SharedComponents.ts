// SharedComponents: what the kit makes of its basic components, for screens to share. The gallery shows each of them.
export { AmountView } from './AmountView';
export { AnimationView } from './AnimationView';
export { BankLogo } from './BankLogo';
export { CardView } from './CardView';
export { GradientView } from './GradientView';
export { Loading } from './Loading';
export { ButtonGroup } from './QorButton';
export { Skeleton } from './Skeleton';
export { BarChart } from './charts/BarChart';
export { AmountInput } from './fields/AmountInput';
export { OTPInput } from './fields/OTPInput';
export { SingleSelect } from './fields/SingleSelect';
export { TicketInput } from './fields/TicketInput';
export { ErrorView } from './lists/ErrorView';
export { Intro } from './pages/Intro';
export { MultiStepView } from './pages/MultiStepView';
export { ProgressBar } from './pages/ProgressBar';
