/*
 * A field for the photo of a receipt, whose change runs as a `Load`: `isLoading` brings the
 * spinner, and `failure` gives the text of the notification. `photoChange` turns a file into
 * base64 and passes it to the owner's `save`; the field only starts it and draws the `photo` it is
 * given. The owner therefore has to supply both, and to pass in the new photo after saving.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { getTheme, i18n, Icons, Metrics, ModalTypes, showModal, showNotification } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Load } from '@/model/Load';
import { PicturePicker, smallJpeg } from '@/native';
import { textOfFailure } from '@/services';

/** Takes a photo over as base64, or takes it away. While this runs, nothing should leave the screen. */
export const photoChange = (save: (photo: string | null) => unknown) =>
  new Load(async (file: File | null) => {
    // Null stays null and goes straight to `save`, so removal takes the same path as a new photo
    // but without a conversion.
    const photo =
      file &&
      (await smallJpeg(file).catch(() => {
        // Replaces whatever the conversion threw with a plain object that has just a code, from
        // which the text for the person is later found. `save` isn't called in this case.
        throw { errorCode: 'sorvanikImageDoesNotUploaded' };
      }));
    // Failures from saving aren't caught here, so they end up as the failure of the load.
    await save(photo);
  });

interface Props {
  /** In base64. */
  photo: string | null | undefined;
  /**
   * Belongs to the owner, who can read `isLoading` from it to keep the screen open meanwhile.
   */
  change: ReturnType<typeof photoChange>;
  /** What the photo belongs to. */
  titles: string[];
}

/** The field for the photo of a receipt. */
export const ReceiptPhoto = observer(function ReceiptPhoto({ photo, change, titles }: Props) {
  const { text, general } = getTheme();
  const { receiptImage } = i18n.sorvanik.expenseManager;
  const start = async (file: File | null) => {
    // A falsy result is taken as failure. The reason is read from the change only after the wait,
    // when this run has ended.
    if (!(await change.start(file))) showNotification('error', textOfFailure(change.failure));
  };
  const choose = () => chooseSource((file) => void start(file));

  // Checked first, so that a running change hides the photo and its buttons and no second one can
  // be started from here.
  if (change.isLoading) {
    return (
      <QorView bgColor="surface" brColor="level5" style={[styles.field, styles.waiting]}>
        <Loading visible width={44} height={44} />
      </QorView>
    );
  }
  // Null, undefined and an empty string all lead to the field for adding a photo.
  if (!photo) {
    return (
      <QorView bgColor="surface" brColor="level5" activeOpacity={0.7} onPress={choose} style={styles.field}>
        <QorIcon icon={Icons.attach} size={22} color={text.secondary} />
        <QorText isSecondary style={styles.name}>
          {receiptImage}
        </QorText>
        <QorIcon icon={Icons.addBank} size={24} color={general.primary} />
      </QorView>
    );
  }
  // Removal starts at once, without a question; replacing goes through the choice of source first,
  // and the old photo stays until a file is chosen.
  return (
    <QorView bgColor="surface" brColor="level5" style={styles.field}>
      <Pressable
        role="button"
        aria-label={receiptImage}
        onPress={() => showPhoto(photo, titles)}
        style={({ pressed }) => [styles.shown, pressed && styles.pressed]}
      >
        <QorImage png={addressOf(photo)} resizeMode="cover" style={styles.thumbnail} />
      </Pressable>
      <Action icon={Icons.deleteOutline} label={i18n.general.remove} color={text.error} onPress={() => start(null)} />
      <Action icon={Icons.linerEdit} label={i18n.general.edit} color={general.primary} onPress={choose} />
    </QorView>
  );
});

const Action = ({
  icon,
  label,
  color,
  onPress,
}: Record<'icon' | 'label' | 'color', string> & { onPress: () => void }) => (
  <Pressable role="button" aria-label={label} onPress={onPress} style={styles.action}>
    <QorIcon icon={icon} size={20} color={color} />
  </Pressable>
);

/**
 * Expects base64 without a prefix. Both the thumbnail and the large picture get their source here.
 */
const addressOf = (photo: string) => `data:image/jpg;base64,${photo}`;

/** Browsers ask for the camera themselves if they need to. */
function chooseSource(onChoose: (file: File) => void) {
  // Closing the picker without a file leaves `file` undefined, and then nothing is started or
  // changed.
  const take = async (from: 'gallery' | 'camera') => {
    const [file] = await PicturePicker.choose({ from });
    if (file) onChoose(file);
  };
  showModal({
    title: i18n.sorvanik.expenseManager.receiptImage,
    type: ModalTypes.List,
    listData: [
      { icon: Icons.shareAsImage, title: i18n.general.gallery, onPress: () => take('gallery') },
      { icon: Icons.camera, title: i18n.general.camera, onPress: () => take('camera') },
    ],
  });
}

/**
 * The first title stands out and the others share the line below, joined by spaces: ['Lunch',
 * 'Trip', 'May'] gives 'Lunch' above 'Trip May'. With a single title that second line is empty.
 */
const showPhoto = (photo: string, [title, ...others]: string[]) =>
  showModal({
    showHeader: false,
    fullscreen: true,
    innerView: () => (
      <View style={styles.whole}>
        <QorImage
          png={addressOf(photo)}
          accessibilityLabel={i18n.sorvanik.expenseManager.receiptImage}
          style={styles.picture}
        />
        <QorText fontWeight="extraBold" style={styles.title}>
          {title}
        </QorText>
        <QorText isSecondary>{others.join(' ')}</QorText>
      </View>
    ),
    buttons: [{ text: i18n.general.close, type: 'secondary', onPress: (sheet) => sheet.close() }],
  });

/**
 * `minHeight` holds for the field without a photo. A thumbnail of 56 with 10 above and below needs
 * 76, so the field grows when a photo is there.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 58,
    marginBottom: 15,
    paddingHorizontal: Metrics.padding.input.horizontal,
    borderRadius: Metrics.radius.S,
  },
  waiting: { justifyContent: 'center' },
  name: { flex: 1 },
  shown: { flex: 1, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  thumbnail: { width: 56, height: 56, borderRadius: Metrics.radius.S },
  action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  whole: { flex: 1, alignItems: 'center', gap: 6, paddingBottom: 15 },
  picture: { flex: 1, alignSelf: 'stretch' },
  title: { fontSize: Metrics.fontSize.L, marginTop: 10 },
});
