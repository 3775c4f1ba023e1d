/*
 * Lets a person add, view, replace or remove the photo of a receipt. The owner makes the change
 * with `photoChange` and passes it in with the present photo; the field starts it and draws itself
 * from its state. A chosen file is made into a small JPEG in base64 and then given to the owner's
 * saving step, while null goes there directly. The field keeps no photo itself: a new one appears
 * only when the owner passes it in.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { getTheme, i18n, Icons, Metrics, ModalTypes, showModal } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage, type QorImageProps } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { FIELD_HEIGHT } from '@/kit/sizes';
import { Sending } from '@/model/Sending';
import { ImagePicker, smallJpeg } from '@/native';
import { unsent } from '@/services';
import { tellOutcome } from '../outcomes';

/** Takes a photo over as base64, or takes it away. While this runs, the expense can't be saved without it. */
export const photoChange = (save: (photo: string | null) => unknown) =>
  new Sending((file: File | null) => takeOver(file, save), { mayRepeat: true });

/**
 * Null skips the conversion and reaches `save` as null, which is how a photo is taken away. A file
 * reaches it only as finished base64.
 */
async function takeOver(file: File | null, save: (photo: string | null) => unknown) {
  const photo =
    file &&
    (await smallJpeg(file).catch(() => {
      // A file that can't be converted fails before `save` is called. `unsent` marks that nothing
      // has gone out, in contrast to a failure from `save`, which passes through unaltered.
      throw unsent({ errorCode: 'sorvanikImageDoesNotUploaded' });
    }));
  // Awaited so that the change stays under way until saving has ended, and so that a failure in
  // saving becomes a failure of the change.
  await save(photo);
}

interface Props {
  /** In base64. */
  photo: string | null | undefined;
  /**
   * Made by the owner and not in here, so that the owner can watch the same change, for instance
   * to hold back saving while it runs.
   */
  change: ReturnType<typeof photoChange>;
  /** What the photo belongs to. */
  groupTitle: string;
  expenseTitle: string;
}

/** The field for the photo of a receipt. */
export const PicturePicker = observer(function PicturePicker({ photo, change, groupTitle, expenseTitle }: Props) {
  const { text } = getTheme();
  const { receiptImage } = i18n.sorvanik.expenseManager;
  // Used for both a chosen file and removal (null). Only an outcome that is present is told;
  // otherwise the field says nothing.
  const start = async (file: File | null) => {
    const outcome = await change.start(file);
    if (outcome) tellOutcome(outcome, 'expense');
  };
  const choose = () => chooseSource((file) => void start(file));

  // Comes before the look at the photo, so that while a change runs neither the old photo nor its
  // buttons can be pressed.
  if (change.isSending) {
    return (
      <QorView bgColor="surface" brColor="level5" style={[styles.field, styles.waiting]}>
        <Loading visible width={44} height={44} />
      </QorView>
    );
  }
  // An empty string counts as no photo too, just like null and undefined. The whole field is then
  // one button that asks for the source.
  if (!photo) {
    return (
      <QorView bgColor="surface" brColor="level5" activeOpacity={0.7} onPress={choose} style={styles.field}>
        <QorIcon icon={Icons.attach} size={22} color={text.secondary} />
        <QorText isSecondary style={styles.name}>
          {receiptImage}
        </QorText>
        <QorIcon icon={Icons.addBank} size={24} color={text.success} />
      </QorView>
    );
  }
  // With a photo there are three separate things to press: the picture opens it large, the others
  // remove or replace it. Replacing asks for the source just as adding does.
  return (
    <QorView bgColor="surface" brColor="level5" style={styles.field}>
      <Pressable
        role="button"
        aria-label={receiptImage}
        onPress={() => showImage(groupTitle, expenseTitle, photo)}
        style={({ pressed }) => [styles.shown, pressed && styles.pressed]}
      >
        <Photo
          photo={photo}
          resizeMode="cover"
          style={[styles.thumbnail, { borderColor: getTheme().background.level5 }]}
        />
      </Pressable>
      <Action icon={Icons.deleteOutline} label={i18n.general.remove} color={text.error} onPress={() => start(null)} />
      <Action icon={Icons.linerEdit} label={i18n.general.edit} color={text.success} onPress={choose} />
    </QorView>
  );
});

/**
 * The icon alone has no words, so the label is what a screen reader gets to read.
 */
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

/** Where a photo can't be read, the icon behind it says that there is one. */
const Photo = observer(function Photo({
  photo,
  style,
  ...image
}: Pick<QorImageProps, 'accessibilityLabel' | 'resizeMode'> & { photo: string; style: StyleProp<ViewStyle> }) {
  // The order matters: the image comes second and fills the same box, so it covers the icon once
  // it is drawn. The photo must be bare base64, because the data prefix is added here.
  return (
    <View style={[styles.photo, style]}>
      <QorIcon icon={Icons.image} size={28} color={getTheme().text.secondary} />
      <QorImage png={`data:image/jpg;base64,${photo}`} style={StyleSheet.absoluteFill} {...image} />
    </View>
  );
});

/** Browsers ask for the camera themselves if they need to. */
function chooseSource(onChoose: (file: File) => void) {
  // Only the first file counts. If nothing was chosen there is none, and no change is started, so
  // the present photo stays.
  const take = async (from: 'gallery' | 'camera') => {
    const [file] = await ImagePicker.choose({ from });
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

/** Shows a photo on the whole screen. */
const showImage = (groupTitle: string, expenseTitle: string, photo: string) =>
  showModal({
    showHeader: false,
    fullscreen: true,
    // Shows the photo that was there when it was opened; the sheet gets the string, not the field.
    innerView: () => (
      <View style={styles.whole}>
        <Photo photo={photo} accessibilityLabel={i18n.sorvanik.expenseManager.receiptImage} style={styles.picture} />
        <QorText fontWeight="extraBold" style={styles.title}>
          {expenseTitle}
        </QorText>
        <QorText isSecondary>{groupTitle}</QorText>
      </View>
    ),
    buttons: [{ text: i18n.general.close, type: 'secondary', onPress: (sheet) => sheet.close() }],
  });

/**
 * With a photo the field grows beyond its least height if need be: 56 for the thumbnail and 10
 * above and below make 76.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: FIELD_HEIGHT,
    marginBottom: 15,
    paddingHorizontal: Metrics.padding.input.horizontal,
    borderRadius: Metrics.radius.S,
  },
  waiting: { justifyContent: 'center' },
  name: { flex: 1 },
  shown: { flex: 1, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  photo: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // Most receipts are as white as the field.
  thumbnail: { width: 56, height: 56, borderWidth: 1, borderRadius: Metrics.radius.S },
  action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  whole: { flex: 1, alignItems: 'center', gap: 6, paddingBottom: 15 },
  picture: { flex: 1, alignSelf: 'stretch' },
  title: { fontSize: Metrics.fontSize.L, marginTop: 10 },
});
