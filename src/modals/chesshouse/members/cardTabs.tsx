/** The two pages of a member's card, each in two columns. */
import { Pressable, StyleSheet, View } from 'react-native';
import type { UserRecord } from '@/wire';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { calcExpLevelString, calcWinRatio, type ClassMember, type WeekFigures } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { userInfoModalImages as icons } from '@/utils/image/userInfoModalImages';
import { getRegisterTimeToNow } from '@/utils/time';
import { fitted, look } from '../parts/look';
import { WeekInfoView } from '../parts/pieces';

interface ClsUserInfoProps {
  member: ClassMember;
  user?: UserRecord;
  onEdit: () => void;
  onHistory: () => void;
}

export const ClsUserInfo = ({ member: { cnick, progress, win, fail }, user, onEdit, onHistory }: ClsUserInfoProps) => (
  <>
    <View style={styles.wider}>
      <InfoViewItem icon={images.className} label="班级昵称" value={cnick} control={images.modify} onPress={onEdit} />
      <InfoViewItem icon={images.learnProgress} label="学习进度" value={progress.split('.').slice(0, 2).join('.')} />
      <InfoViewItem icon={images.totalPlay} label="对弈局数" value={win + fail} />
      <InfoViewItem
        icon={icons.catHeader}
        label="鸮博士已陪伴"
        value={user ? `${getRegisterTimeToNow(user._birthday)}天` : '-'}
      />
    </View>
    <View style={appStyles.flex}>
      <InfoViewItem icon={icons.avatar} label="棋力" value={user ? calcExpLevelString(user._exp) : '-'} />
      <InfoViewItem icon={icons.coin} label="围棋币" value={user?._coin ?? '-'} />
      <InfoViewItem icon={images.winRate} label="胜率" value={`${calcWinRatio(win, fail)}%`} />
      <InfoViewItem icon={icons.history} label="历史战绩" control={icons.gotoHistory} onPress={onHistory} />
    </View>
  </>
);

interface InfoViewItemProps {
  icon: number;
  label: string;
  value?: string | number;
  /** the picture at the end of a row that can be tapped */
  control?: number;
  onPress?: () => void;
}

const InfoViewItem = ({ icon, label, value, control, onPress }: InfoViewItemProps) => (
  <Pressable
    role={onPress && 'button'}
    aria-label={label}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.item, look.underlined]}
  >
    <Image source={icon} style={styles.icon} />
    <CText style={look.label}>{label}</CText>
    <CText style={[look.name, styles.value, fitted(value, 7)]} numberOfLines={2}>
      {value}
    </CText>
    {control !== undefined && <Image source={control} resizeMode="contain" style={styles.control} />}
  </Pressable>
);

const minutes = (seconds: number) => `${Math.floor(seconds / 60)}分钟`;

export const WeekData = ({ week: { a, b, c, e, f, g, ctrb = 0 } }: { week: WeekFigures }) => (
  <>
    <View style={appStyles.flex}>
      <WeekInfoView prefix="积分榜贡献" value={`${ctrb}分`} />
      <WeekInfoView prefix="学习小节数" value={a.length} />
      <WeekInfoView prefix="做题总数" value={b} />
      <WeekInfoView prefix="做题总时间" value={minutes(c)} />
    </View>
    <View style={appStyles.flex}>
      <WeekInfoView prefix="对弈局数" value={f} />
      <WeekInfoView prefix="胜利局数" value={g} />
      <WeekInfoView prefix="视频学习" value={minutes(e)} />
      <WeekInfoView prefix="" />
    </View>
  </>
);

const styles = StyleSheet.create({
  wider: { flex: 1.5 },
  item: { height: 136, flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 72, height: 72 },
  value: { flex: 1, textAlign: 'right', fontSize: 42 },
  control: { width: 60, height: 60 },
});
