/*
 * Runs the text field in a DOM and checks when its error line comes and goes. An owner that
 * empties the text and reports an error in one step stands for a refused code; a field without an
 * owner's value shows what happens to characters that it drops.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { Component, createRef } from 'react';
import { expect, test } from 'vitest';
import { QorTextInput } from './QorTextInput';

class CodeForm extends Component<object, { code: string }> {
  override state = { code: '' };
  field = createRef<InstanceType<typeof QorTextInput>>();

  /**
   * The field gets the empty text and the error in the same update. The error must outlive that
   * change of text and go only with a later one.
   */
  refuse() {
    this.setState({ code: '' });
    this.field.current!.showError('wrong code');
  }

  override render() {
    const change = (code: string) => this.setState({ code });
    return <QorTextInput ref={this.field} placeholder="code" value={this.state.code} onChangeText={change} />;
  }
}

test('an error is shown until the text changes, and again after the next refusal', () => {
  const form = createRef<CodeForm>();
  render(<CodeForm ref={form} />);
  const field = screen.getByRole('textbox', { name: 'code' });
  // The second round begins with the first error still on show, so it proves that typing removes
  // it.
  for (const code of ['12', '34']) {
    fireEvent.change(field, { target: { value: code } });
    expect(screen.queryByText('wrong code')).toBeNull();
    act(() => form.current!.refuse());
    expect(screen.getByRole('alert').textContent).toBe('wrong code');
    expect(field.getAttribute('aria-invalid')).toBe('true');
    expect(document.activeElement).toBe(field);
  }
});

test('a character that is left out is not left out silently', () => {
  const { container } = render(<QorTextInput placeholder="password" symbolSupport isSecure />);
  const field = screen.getByLabelText<HTMLInputElement>('password');
  // The rows share one field, so their order counts: the last one also shows that an accepted text
  // removes the message left by the row before.
  for (const [typed, kept, isTold] of [
    ['Ab*12', 'Ab12', true],
    ['Ab12ش', 'Ab12', true],
    ['Ab12#', 'Ab12#', false],
  ] as const) {
    fireEvent.change(field, { target: { value: typed } });
    expect([field.value, Boolean(within(container).queryByRole('alert'))]).toEqual([kept, isTold]);
  }
});
