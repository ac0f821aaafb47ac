import type { ReactNode } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { Breathing, ImagePressable, useSingleClick } from '@/component/widgets';
import { userCopyTmId } from '@/models/ownRecord';
import { Appcfg } from '@/utils/appcfg';
import { MAX_ERROR_NUM } from '@/utils/constants';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { btnCoef, css } from '../board';
import { favoriteClick } from './favourites';
import { answerClick, onCopyTmID, onHelpClick, teacherVideoClick } from './help';
import { shixiaBackClick, shixiaClick, updateJiaocuoClick } from './tryMode';
import { usePracticeInfo, useThisPractice } from './usePractice';

interface OperateButtonProps {
  img: ImageSourcePropType;
  /** the words on the picture */
  name: string;
  onClick: () => void;
  isDisable?: boolean;
  children?: ReactNode;
}

const size = { width: 138 * btnCoef, height: 147 * btnCoef };

export function OperateButton({ img, name, children, ...press }: OperateButtonProps) {
  return (
    <ImagePressable {...press} img={img} accessibilityLabel={name} pressAbleStyle={[size, css.operate_btn_item]}>
      {children}
    </ImagePressable>
  );
}

export function HelpButton() {
  const practice = useThisPractice();
  if (Appcfg.is_offline_hd) return null;
  return <OperateButton img={exerciseImages.help} name="求助" onClick={() => onHelpClick(practice)} />;
}

export function FavouriteButton() {
  const practice = useThisPractice();
  const isSc = usePracticeInfo((info) => info.isSc);
  const keep = useSingleClick(() => favoriteClick(practice));
  const img = isSc ? exerciseImages.cancel_favorite : exerciseImages.favorite;
  return <OperateButton img={img} name={isSc ? '已收藏' : '收藏'} onClick={keep} />;
}

export function AnswerButton() {
  const practice = useThisPractice();
  const isOn = usePracticeInfo((info) => info.isShowAnswerBtn);
  const isStuck = usePracticeInfo((info) => info.errorNum >= MAX_ERROR_NUM && !info.hasLooked);
  const show = useSingleClick(() => answerClick(practice));
  const img = isOn ? exerciseImages.answer : exerciseImages.answer_gray;
  return (
    <Breathing isOn={isOn && isStuck}>
      <OperateButton img={img} name="答案" onClick={show} isDisable={!isOn} />
    </Breathing>
  );
}

export function TeacherVideoButton() {
  const practice = useThisPractice();
  const hasVideo = usePracticeInfo((info) => info.hasExplainVideo);
  if (!hasVideo) return null;
  return <OperateButton img={exerciseImages.teacher_video} name="讲解" onClick={() => teacherVideoClick(practice)} />;
}

export function UndoButton() {
  const practice = useThisPractice();
  const isOn = usePracticeInfo((info) => info.isShixiaBack);
  const undo = useSingleClick(() => shixiaBackClick(practice));
  const img = isOn ? exerciseImages.back : exerciseImages.back_gray;
  return <OperateButton img={img} name="悔棋" onClick={undo} isDisable={!isOn} />;
}

export function TryButton() {
  const practice = useThisPractice();
  const isOff = usePracticeInfo((info) => info.shi_xia_btn === '1');
  const toggle = useSingleClick(() => shixiaClick(practice), 0.5);
  const img = isOff ? exerciseImages.shixia : exerciseImages.cancel_shixia;
  return <OperateButton img={img} name={isOff ? '试下' : '退出试下'} onClick={toggle} />;
}

export function ColourButton() {
  const practice = useThisPractice();
  const isTrying = usePracticeInfo((info) => info._is_shixia);
  const isBlack = usePracticeInfo((info) => info.jiaocuo_qz === '1');
  const next = isBlack ? exerciseImages.switch_black : exerciseImages.switch_white;
  const img = isTrying ? next : exerciseImages.switch_gray;
  return <OperateButton img={img} name="换色" isDisable={!isTrying} onClick={() => updateJiaocuoClick(practice)} />;
}

/** For the staff who look after the problems. */
export function CopyIdButton() {
  const practice = useThisPractice();
  if (!userCopyTmId()) return null;
  return <OperateButton img={exerciseImages.copy} name="复制" onClick={() => onCopyTmID(practice)} />;
}
