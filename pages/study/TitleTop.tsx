import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { raised } from '@/component/raised';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { isVideoTeacher } from '@/models/user';
import { isTablet } from '@/platform/device';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { videoImages } from '@/utils/image/videoImages';

interface TitleTopProps {
  title: string;
  hasVersions: boolean;
  onBack: () => void;
}

export function TitleTop({ title, hasVersions, onBack }: TitleTopProps) {
  const name = (
    <CText style={raised(styles.title)} numberOfLines={1}>
      {title}
    </CText>
  );
  return (
    <View style={[styles.bar, isTablet() && styles.tabletBar]}>
      {isTablet() ? (
        <ImageBackground source={videoImages.titleBar} resizeMode="stretch" style={styles.tabletPlate}>
          <BackArrow isLarge={false} onBack={onBack} />
          {name}
        </ImageBackground>
      ) : (
        <PhonePlate arrow={<BackArrow isLarge onBack={onBack} />} name={name} />
      )}
      {hasVersions && <VersionToggle />}
    </View>
  );
}

function PhonePlate({ arrow, name }: { arrow: ReactNode; name: ReactNode }) {
  return (
    <View style={styles.phoneRow}>
      {arrow}
      <ImageBackground source={videoImages.titlePlate} resizeMode="stretch" style={styles.phonePlate}>
        <View style={styles.phoneTitle}>{name}</View>
      </ImageBackground>
    </View>
  );
}

function BackArrow({ isLarge, onBack }: { isLarge: boolean; onBack: () => void }) {
  return (
    <ImagePressable
      img={isLarge ? commonImages.bigBack : videoImages.backArrow}
      pressAbleStyle={isLarge ? styles.phoneBack : styles.tabletBack}
      accessibilityLabel="返回"
      onClick={onBack}
    />
  );
}

const versions = [
  { name: '动画讲解', videoTeacher: false },
  { name: '真人讲解', videoTeacher: true },
];

/** The animated film or the teacher's. */
function VersionToggle() {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(isVideoTeacher);
  const choose = useSingleClick((videoTeacher: boolean) => dispatch(updatePersistUserModelState({ videoTeacher })), 1);
  return (
    <View style={styles.versions}>
      {versions.map(({ name, videoTeacher }) => {
        const isChosen = chosen === videoTeacher;
        return (
          <ImagePressable
            key={name}
            img={isChosen ? videoImages.versionOn : videoImages.version}
            pressAbleStyle={styles.version}
            innerIsRow="row"
            accessibilityLabel={name}
            onClick={() => choose(videoTeacher)}
          >
            {isChosen && <Image source={videoImages.check} style={styles.check} />}
            <CText style={[styles.versionName, isChosen && styles.chosenName]}>{name}</CText>
          </ImagePressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', height: 209, marginTop: 10, alignItems: 'center' },
  tabletBar: { maxWidth: 2176 },
  tabletPlate: {
    width: '100%',
    height: 165,
    paddingHorizontal: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 30,
  },
  tabletBack: { width: 146, height: 146 },
  phoneRow: { width: '100%', paddingLeft: 100, paddingRight: 100, flexDirection: 'row', alignItems: 'center', gap: 30 },
  phoneBack: { width: 167, height: 165 },
  phonePlate: { width: 1500, height: 165 },
  phoneTitle: { width: '62%', height: '96%', paddingLeft: 60, justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 50, fontWeight: 'bold', color: colours.lightInk },
  versions: { position: 'absolute', top: 30, right: 120, flexDirection: 'row', gap: 20 },
  version: { width: 298, height: 100 },
  check: { width: 67, height: 66 },
  versionName: { fontSize: 36, fontWeight: 'bold', color: colours.softInk },
  chosenName: { color: 'white' },
});
