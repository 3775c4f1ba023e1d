import { observer } from 'mobx-react';
import { Component } from 'react';
import { i18n, onlyHere, showConfirm, showNotification } from '@/foundation';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { Sending, textOfOutcome } from '@/model/Sending';

const titleLength = 20;

interface Props {
  label: string;
  testId?: string;
  /** The id under which it is saved already. */
  savedId: number | undefined;
  /** What the sheet says in which the person names it. */
  question: Omit<Parameters<typeof askForName>[0], 'maxLength' | 'onName'>;
  /** Said once it is saved. */
  success: string;
  /** Returns the new id. */
  save: (title: string) => Promise<number>;
  remove: (id: number) => Promise<unknown>;
}

/** Saves something for the next payment, or removes it again. The switch moves once that has worked. */
export const FavoriteSwitch = observer(
  class FavoriteSwitch extends Component<Props, { savedId: number | undefined }> {
    override state = { savedId: this.props.savedId };
    removing = new Sending((id: number) => this.props.remove(id), { mayRepeat: true });

    async remove(id: number) {
      const tell = onlyHere(showNotification);
      const outcome = await this.removing.start(id);
      if (!outcome) return;
      if (outcome.state !== 'sent') return tell('error', textOfOutcome(outcome));
      this.setState({ savedId: undefined });
      tell('success', i18n.favorite.favoriteTransactionRemoved);
    }

    askForTitle() {
      const { question, success, save } = this.props;
      const add = async (title: string) => this.setState({ savedId: await save(title) });
      askForName({
        ...question,
        maxLength: titleLength,
        onName: (title, sheet) =>
          runInSheet(sheet, () => add(title), { success, textOf: () => i18n.exceptions.UnknownException }),
      });
    }

    press = () => {
      const { savedId } = this.state;
      if (!savedId) this.askForTitle();
      else
        showConfirm({ message: i18n.general.areYouSure, closeable: true, onConfirm: () => void this.remove(savedId) });
    };

    override render() {
      const { label, testId } = this.props;
      return <SwitchRow label={label} testId={testId} isOn={Boolean(this.state.savedId)} onPress={this.press} />;
    }
  },
);
