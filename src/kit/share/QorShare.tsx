import { observer } from 'mobx-react';
import { Component, type ReactNode, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Const,
  Icons,
  Metrics,
  type Sheet,
  formatDate,
  getTheme,
  i18n,
  showModal,
  showNotification,
} from '@/foundation';
import { Screen, Share, warn } from '@/native';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { ModalActionListItem } from '../overlays/ModalActionListItem';
import { keepEntriesWhole } from './keepEntriesWhole';
import { shareText, tell } from './shareText';

interface ShareContent {
  /** Draws what is shared as a picture or a PDF. Leave out what is only for the screen. */
  imageContent?: () => ReactNode;
  /** The message that goes with the file. */
  imageTextContent?: () => string;
  /** The text to share in place of a file. */
  textContent?: () => string;
  /** For long content: offers a PDF in place of one picture. */
  pdf?: boolean;
  /** The content begins with a picture of `listNumber` entries of the same height. A PDF cuts none of them. */
  isList?: boolean;
  listNumber?: number;
  /** Called each time that something was to be shared, however that ended. */
  callBack?: () => void;
}

/** Lets the person share something as a picture or a PDF, or as a text: whatever of these is given. */
export const showShare = (content: ShareContent) =>
  showModal({
    title: i18n.share.share,
    innerView: (sheet) => <QorShare {...content} modalRef={sheet} />,
  });

/** Not an observer, so that the content may read the props of the screen that gives it. */
const Drawn = ({ content }: { content: () => ReactNode }) => content();

const pictureWidth = 400;

interface State {
  /** The content is drawn, out of sight, only while a file is made of it. */
  isDrawing: boolean;
  /** A file that took too long for the share sheet to open by itself. */
  ready: File | undefined;
}

const QorShare = observer(
  class QorShare extends Component<ShareContent & { modalRef: Sheet }, State> {
    override state: State = { isDrawing: false, ready: undefined };
    content = createRef<HTMLElement>();
    isShown = false;

    override componentDidMount() {
      this.isShown = true;
    }

    override componentWillUnmount() {
      this.isShown = false;
    }

    shareText = async () => {
      await shareText(this.props.textContent!());
      this.props.callBack?.();
    };

    shareFile = async () => {
      // The second tap of a double tap would share a second file.
      if (this.state.isDrawing) return;
      const { modalRef, imageTextContent } = this.props;
      modalRef.toggleLoading(true);
      await new Promise<void>((drawn) => this.setState({ isDrawing: true }, drawn));
      const file = await this.makeFile().catch((error: unknown) => {
        warn('No file to share:', error);
        return undefined;
      });
      if (!this.isShown) return;
      modalRef.toggleLoading(false);
      this.setState({ isDrawing: false });
      const outcome = file && (await Share.file(file, imageTextContent?.()));
      if (outcome === 'late') {
        this.setState({ ready: file });
        return;
      }
      if (outcome) tell(outcome);
      else showNotification('error', i18n.share.fileFailed);
      this.props.callBack?.();
    };

    async makeFile() {
      const content = this.content.current!;
      const { isList, listNumber = 1 } = this.props;
      if (isList) await keepEntriesWhole(content, listNumber);
      if (this.props.pdf) return Share.pdfOf(content, `ZEF_${Date.now()}.pdf`);
      return Share.pictureOf(content, `zef_receipt_${formatDate(new Date(), Const.dateFormat.yearMonthDay)}_.jpg`);
    }

    shareReady = async (file: File) => {
      const outcome = await Share.file(file, this.props.imageTextContent?.());
      // The browser refuses even right after a tap: it has no share sheet for this file.
      tell(outcome === 'late' ? Share.save(file) : outcome);
      this.setState({ ready: undefined });
      this.props.callBack?.();
    };

    override render() {
      const { imageContent, textContent, pdf } = this.props;
      const { isDrawing, ready } = this.state;
      if (ready) {
        return (
          <View style={styles.ready}>
            <QorText style={styles.centred}>{i18n.share.fileReady}</QorText>
            <QorButton startIcon={Icons.share} text={i18n.share.share} onPress={() => void this.shareReady(ready)} />
          </View>
        );
      }
      const { image, text, pdf: pdfFile } = i18n.share;
      const iconColor = getTheme().text.success;
      return (
        <View style={styles.list}>
          {imageContent && !pdf && (
            <ModalActionListItem
              icon={Icons.shareAsImage}
              title={image}
              iconColor={iconColor}
              onPress={this.shareFile}
            />
          )}
          {textContent && (
            <ModalActionListItem
              icon={Icons.shareAsText}
              title={text}
              iconColor={iconColor}
              onPress={() => void this.shareText()}
            />
          )}
          {imageContent && pdf && (
            <ModalActionListItem
              icon={Icons.shareAsPDF}
              title={pdfFile}
              iconColor={iconColor}
              onPress={this.shareFile}
            />
          )}
          {isDrawing && imageContent && (
            <View aria-hidden style={styles.unseen}>
              <QorView
                ref={this.content as never}
                bgColor="surface"
                style={[styles.content, { width: pdf ? Screen.width : pictureWidth }]}
              >
                <Drawn content={imageContent} />
              </QorView>
            </View>
          )}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  list: { paddingHorizontal: Metrics.padding.screen.horizontal, paddingBottom: 20, gap: 8 },
  ready: { padding: Metrics.padding.screen.horizontal, gap: 8 },
  centred: { textAlign: 'center' },
  unseen: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' },
  content: { position: 'absolute', padding: Const.screenPaddingHorizontal },
});
