import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ImagePressable, ownSize, Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { showRankRuleModal } from '@/modals/noviceRules';
import { getLoginAckUserInfo } from '@/models/ownRecord';
import { isTablet } from '@/platform/device';
import { promotionHint } from '@/school';
import { extraInfoSelector } from '@/store/features/extraInfo';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';
import { parsePhotoUrl } from '@/utils/photo';

/** The panel that hangs from the upper edge: who plays here, at which level and how well. */
export function FloatUserInfoView() {
  const { _photo, _win, _fail } = useAppSelector(getLoginAckUserInfo);
  const { level, record } = useAppSelector(extraInfoSelector('novicewar'));
  const handleUpLevel = () => showToast(promotionHint(record));
  return (
    <Panel picture={isTablet() ? images.floatAvatarBg : images.phoneFloatAvatarBg} style={styles.panel}>
      <View style={styles.content}>
        <Panel picture={images.avatarBg} style={appStyles.fullCenter}>
          <Image source={parsePhotoUrl(_photo)} style={styles.avatar} />
          <Image source={images.blinkAvatar} style={appStyles.page} />
        </Panel>
        <View style={styles.lines}>
          <Line question="玩法规则" onAsk={showRankRuleModal}>
            <Icon picture={images.level} />
            <CText style={styles.text}>
              我的等级：<CText style={styles.level}>{level}</CText>级
            </CText>
          </Line>
          <Line question="升级提示" onAsk={handleUpLevel}>
            <Icon picture={images.win} />
            <CText style={styles.text}>胜:{_win}</CText>
            <Icon picture={images.fail} />
            <CText style={styles.text}>负: {_fail}</CText>
          </Line>
        </View>
      </View>
    </Panel>
  );
}

const Icon = ({ picture }: { picture: number }) => <Image source={picture} style={ownSize(picture)} />;

const Line = ({ question, onAsk, children }: { question: string; onAsk: () => void; children: ReactNode }) => (
  <View style={appStyles.rowHC}>
    <View style={styles.facts}>{children}</View>
    <ImagePressable
      img={images.mark}
      accessibilityLabel={question}
      pressAbleStyle={ownSize(images.mark)}
      gapAbove={GAP}
      onClick={onAsk}
    />
  </View>
);

/** Between the two lines. */
const GAP = 22;

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0 },
  content: { position: 'absolute', top: '28%', bottom: '10%', left: '7%', right: '7%', flexDirection: 'row', gap: 16 },
  avatar: { width: 160, height: 160, borderRadius: 80, borderWidth: 2, borderColor: colours.lightInk },
  lines: { flex: 1, justifyContent: 'center', gap: GAP },
  facts: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { marginRight: 10, fontSize: 34, fontWeight: 'bold', color: colours.softInk },
  level: { fontSize: 50, color: colours.accent },
});
