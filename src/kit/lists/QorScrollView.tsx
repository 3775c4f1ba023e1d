import { Component, type ReactNode, createRef } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, type ViewInstance } from 'react-native';
import { QorView } from '../QorView';
import { movesLess } from '../movesLess';

interface Props extends Pick<
  ScrollViewProps,
  'style' | 'contentContainerStyle' | 'keyboardShouldPersistTaps' | 'testID'
> {
  children?: ReactNode;
}

/** A vertical scroll view that can bring one of its views into sight. */
export class QorScrollView extends Component<Props> {
  view = createRef<ScrollViewInstance>();

  get box() {
    return this.view.current?.getScrollableNode() as HTMLElement | undefined;
  }

  get scrollOffset() {
    return this.box?.scrollTop ?? 0;
  }

  scrollTo(top: number) {
    // react-native-web replaces `scrollTo` with its own function.
    this.box?.scroll({ top, behavior: movesLess() ? 'instant' : 'smooth' });
  }

  scrollToTop() {
    this.scrollTo(0);
  }

  scrollToEnd() {
    this.scrollTo(this.box?.scrollHeight ?? 0);
  }

  /** Scrolls only as far as needed to show the view. If the view is too high, its end is shown. */
  scrollIntoView(target: ViewInstance | null, margin = 24) {
    if (!target || !this.box) return;
    const { top, bottom } = (target as unknown as HTMLElement).getBoundingClientRect();
    const band = this.box.getBoundingClientRect();
    const below = bottom - (band.bottom - margin);
    const above = top - (band.top + margin);
    const shift = below > 0 ? below : Math.min(above, 0);
    if (Math.abs(shift) >= 1) this.scrollTo(Math.max(0, this.scrollOffset + shift));
  }

  override render() {
    const { children, ...rest } = this.props;
    return (
      <ScrollView ref={this.view as never} {...rest} showsVerticalScrollIndicator={false}>
        <QorView>{children}</QorView>
      </ScrollView>
    );
  }
}
