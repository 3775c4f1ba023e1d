import { observer } from 'mobx-react';
import { Component, type ReactNode } from 'react';
import { CrashReporter } from '@/native';
import { ErrorView } from './lists/ErrorView';

interface Props {
  /** A function is called where its errors are caught. */
  children?: ReactNode | (() => ReactNode);
  /** Shown in place of content that can't be drawn. */
  renderFailed?: (tryAgain: () => void) => ReactNode;
  /** Called once "try again" has drawn the content anew. */
  onTryAgain?: () => void;
}

/** Says so if its content can't be drawn, and the rest of the app goes on. */
export class Boundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    CrashReporter.captureException(error);
  }

  override componentDidUpdate({ children }: Props) {
    // What has changed since may be in order.
    if (this.state.hasFailed && children !== this.props.children) this.setState({ hasFailed: false });
  }

  tryAgain = () => this.setState({ hasFailed: false }, this.props.onTryAgain);

  override render() {
    const { children, renderFailed } = this.props;
    if (this.state.hasFailed) return renderFailed?.(this.tryAgain) ?? <ErrorView onTryAgain={this.tryAgain} />;
    return typeof children === 'function' ? <Drawn draw={children} /> : children;
  }
}

const Drawn = observer(function Drawn({ draw }: { draw: () => ReactNode }) {
  return draw();
});
