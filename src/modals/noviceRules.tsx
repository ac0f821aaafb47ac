/** How one rises in the novice war, and what a win earns. */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { TouchTarget } from '@/component/widgets';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { noviceBattleImages } from '@/utils/image/noviceBattleImages';

/** Numbers stand out, texts don't. */
type Paragraph = [heading: string, ...pieces: (string | number)[]];

// prettier-ignore
const paragraphs = (): Paragraph[] => [
  ['1.升级规则：', '初始等级', 25, '，', 10, '盘胜', 8, '则升一级。'],
  ['', '最高等级为', 1, '级。'],
  ['2.解锁规则：', '初始', 9, '路吃子，', 20, '级', 13, '路吃子，', 15, '级', 13, '路数子，', 10, '级', 19, '路数子。',
    1, '级到顶。解锁后只有下最高玩法才能积累升级胜负。'],
  ['3.排行榜规则：', '9路吃', 3, '子积', 1, '分，', 13, '路吃', 5, '子积', 2, '分，', 13, '路数子积', 3, '分，',
    19, '路数子积', 4, '分。', Appcfg.is_offline_hd ? '' : '每周积分排名，每日积分排名。'],
  ['默认玩法为最高匹配玩法。'],
];

const rankRuleModal = () => (
  <View>
    {paragraphs().map(([heading, ...pieces], index) => (
      <CText key={index} style={styles.text}>
        <CText style={[styles.text, styles.heading]}>{heading}</CText>
        {pieces.map((piece, at) =>
          typeof piece === 'string' ? (
            piece
          ) : (
            <CText key={at} style={styles.figure}>
              {piece}
            </CText>
          ),
        )}
      </CText>
    ))}
  </View>
);

export const showRankRuleModal = () => showMsgBoxTs({ title: '玩法规则', content: rankRuleModal(), noBut: true });

/** A line below a dialog that opens the rules. */
export const RulesLink = ({ text }: { text: string }) => (
  <TouchTarget role="button" aria-label={text} style={styles.link} onPress={showRankRuleModal}>
    <Image source={noviceBattleImages.rule} style={styles.icon} />
    <CText style={styles.linkText}>{text}</CText>
  </TouchTarget>
);

const styles = StyleSheet.create({
  text: { ...appStyles.font_comm, lineHeight: 68 },
  heading: { fontWeight: 'bold' },
  figure: { ...appStyles.font_comm, color: colours.accent },
  link: {
    ...appStyles.rowHC,
    gap: 14,
    marginTop: 10,
    paddingVertical: 6,
    paddingHorizontal: 50,
    borderRadius: 46,
    backgroundColor: '#3b2412',
  },
  icon: { width: 80, height: 80 },
  linkText: { fontSize: 44, fontWeight: 'bold', color: colours.lightInk },
});
