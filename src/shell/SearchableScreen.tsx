/*
 * Wraps the shared screen frame and puts a foldable text field above the content, opened and
 * closed by a search button in the top bar. It does no searching: each change of the text goes to
 * the owner through `onSearch`, and the owner passes in the matching children.
 */
import { observer } from 'mobx-react';
import { Component, type ReactNode, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons } from '@/foundation';
import { Foldable } from '@/kit/Foldable';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { Keyboard } from '@/native';
import { ScreenView, type ScreenViewProps } from './ScreenView';

const SEARCH_DURATION = 200;
const fieldHeight = 70;

/**
 * The frame's end button is left out because the search button takes that place.
 */
interface Props extends Omit<ScreenViewProps, 'endActionButton'> {
  placeholder: string;
  onSearch: (text: string) => void;
  searchTestId?: string;
  children: ReactNode;
}

/** A screen with a search field that slides in from the top. Its text is kept while it is hidden. */
export const SearchableScreen = observer(
  class SearchableScreen extends Component<Props, { isShown: boolean; text: string }> {
    override state = { isShown: false, text: '' };
    field = createRef<InstanceType<typeof QorTextInput>>();

    toggle = () => {
      // Worked out once, so that the new state and the callback, which runs after the update,
      // agree on the direction. Closing leaves the text alone and doesn't call `onSearch`, so the
      // results stay filtered.
      const isShown = !this.state.isShown;
      // Focus it at once: phones open the keyboard only during the tap.
      this.setState({ isShown }, () => (isShown ? this.field.current?.focus() : Keyboard.dismiss()));
    };

    change = (text: string) => {
      this.setState({ text });
      // Runs on every change without a delay, and with '' when the field is emptied.
      this.props.onSearch(text);
    };

    override render() {
      // These four are taken out so that `rest` holds nothing but props of the frame.
      const { placeholder, searchTestId, children, onSearch: _, ...rest } = this.props;
      const { isShown, text } = this.state;
      return (
        <ScreenView
          {...rest}
          hasPadding
          endActionButton={{
            icon: Icons.search,
            label: placeholder,
            color: isShown ? 'success' : 'primary',
            onPress: this.toggle,
          }}
        >
          <Foldable isOpen={isShown} duration={SEARCH_DURATION}>
            <View style={styles.search}>
              <QorTextInput
                ref={this.field}
                value={text}
                onChangeText={this.change}
                placeholder={placeholder}
                startIcon={Icons.search}
                securityCheck={false}
                testID={searchTestId}
              />
            </View>
          </Foldable>
          <View style={styles.content}>{children}</View>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  search: { height: fieldHeight },
  content: { flex: 1, minHeight: 0 },
});
