import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { loginEvent } from '@/api/conn';
import { type Frame, platConfig } from '@/component/canvas';
import { ImageBackground } from '@/component/Image';
import { Mask, useCloseOverlay } from '@/component/overlay';
import { ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useRecount } from '@/hooks/useRecount';
import {
  canDayTask,
  dayTask,
  event_daytask_time_change,
  event_home_badge,
  getGiftLeftTime,
  getSignInfo,
} from '@/models/user';
import { isTablet } from '@/platform/device';
import { getRouter } from '@/store';
import eventBus, { type EventName } from '@/utils/event';
import { showToast } from '@/utils/feedback';
import { homeImages } from '@/utils/image/homeImages';
import { showGiftModal } from '../giftModal';
import { showSignInPage } from '../signIn';
import { TimeoutText } from './TimeoutText';

const SIZE = { width: 602, height: 434 };
const phoneShift = isTablet() ? 0 : platConfig.normalImageAddHeight / 2;

/** The daily things: sign-in, practice, pet, reviews and the study gift. A tap beside them closes the panel. */
export function HomeMoreModal({ x, y, width, height }: Frame) {
  const close = useCloseOverlay();
  const { giftTimeLeft, hasDayTask } = useRecount(dailyThings, news);
  const { isSign } = useAppSelector(getSignInfo);

  const after = (open: () => unknown) => () => {
    close();
    open();
  };
  const openPage = (address: string) => () => {
    getRouter()?.push(address);
    close();
  };
  const openGift = () => {
    if (giftTimeLeft <= 0) return showGiftModal();
    showToast('未到领取时间');
    close();
  };

  const place = { top: y + 1.1 * height, left: x + 1.5 * width - SIZE.width - phoneShift };
  return (
    <Mask>
      <ImageBackground source={homeImages.moreBg} resizeMode="stretch" style={[styles.panel, place]}>
        <Item picture={homeImages.signIn} name="签到" onPress={after(showSignInPage)}>
          {!isSign && <Dot />}
        </Item>
        <Item picture={homeImages.dayPractise} name="每日练习" onPress={after(dayTask)}>
          {hasDayTask && <Dot />}
        </Item>
        <Item picture={homeImages.pet} name="宠物" onPress={openPage('/pages/home/pet')} />
        <Item picture={homeImages.waitReview} name="复盘" onPress={openPage('/pages/home/reviewList')} />
        <Item picture={homeImages.gift} name="礼物" onPress={openGift}>
          {giftTimeLeft > 0 ? <TimeoutText timeoutSec={giftTimeLeft} onTimeout={tellOfGift} /> : <Dot />}
        </Item>
      </ImageBackground>
    </Mask>
  );
}

const dailyThings = () => ({ giftTimeLeft: getGiftLeftTime(), hasDayTask: canDayTask() });
const news: EventName[] = [loginEvent, event_daytask_time_change, event_home_badge];

/** The gift is ready: this panel counts anew, and so does the button that opened it. */
const tellOfGift = () => void eventBus.emit(event_home_badge);

interface ItemProps {
  picture: ImageSourcePropType;
  name: string;
  onPress: () => void;
  children?: ReactNode;
}

const Item = ({ picture, name, onPress, children }: ItemProps) => (
  <View style={styles.room}>
    <ImagePressable img={picture} accessibilityLabel={name} onClick={onPress} pressAbleStyle={styles.item}>
      {children}
    </ImagePressable>
  </View>
);

const Dot = () => <View style={styles.dot} />;

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    ...SIZE,
    paddingTop: 70,
    paddingBottom: 12,
    paddingHorizontal: 10,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    alignContent: 'space-evenly',
  },
  room: { width: '33.3%', alignItems: 'center' },
  item: { width: 152, height: 148 },
  dot: {
    position: 'absolute',
    top: -10,
    right: 10,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'red',
  },
});
