/** What the three tabs hold. */
import { Image } from '@/component/Image';
import { showUserSettingScanQRCode } from '@/modals/scanQRCode';
import { host } from '@/platform/host';
import { httpRoot } from '@/platform/servers';
import { introductionPath } from '@/school';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { commonFiles } from '@/utils/image/commonFiles';
import { userSettingImages as icons } from '@/utils/image/userSettingImages';
import { toMyHref } from '@/utils/routeParams';
import { InfoMark } from '../account/BookLeftItem';
import { handleUnregister } from '../account/leaving';
import { showFeedBack } from './FeedBackModal';
import { showUserSetting } from './InvitationCode';
import { JumpLine, SwitchComponent, VoiceChoice } from './rows';
import { showLowDeviceDesc, switchChallenges, switchClasses, switchLowDevice, switchMusic } from './switches';

export const SystemSetting = () => (
  <>
    <SwitchComponent title="落子确认" headImage={icons.luoziConfirm} handleKey="affirmLuoZi" />
    {host.os === 'android' && (
      <SwitchComponent
        title="低配模式"
        headImage={icons.lowDevice}
        handleKey="lowDeviceSwtich"
        handleSwitch={switchLowDevice}
        mark={<InfoMark name="低配模式说明" onPress={showLowDeviceDesc} />}
      />
    )}
    <SwitchComponent
      title="拒绝挑战"
      headImage={icons.refuseChallenge}
      handleKey="isRefuse"
      handleSwitch={switchChallenges}
    />
    <SwitchComponent title="精简读秒" headImage={icons.simpleDuMiao} handleKey="isOpenDuMiao" />
    <SwitchComponent title="音乐" headImage={icons.music} handleKey="isMusicOn" handleSwitch={switchMusic} />
    <SwitchComponent title="音效" headImage={icons.sound} handleKey="isSoundOn" />
    <SwitchComponent title="震动" headImage={icons.shock} handleKey="isVibrate" />
    {!Appcfg.is_offline_hd && (
      <SwitchComponent
        title="拒绝加入班级"
        headImage={icons.refuseJoincls}
        handleKey="isRefuseJoinCls"
        handleSwitch={switchClasses}
      />
    )}
    <JumpLine title="个性化棋盘" headImage={icons.personalise} nav="personalise" />
    <VoiceChoice title="题目朗读" headImage={icons.questionRead} />
  </>
);

const playIntroduction = () =>
  getRouter()?.push(
    toMyHref('/pages/common/videoPlay', { title: '学前必看', uri: httpRoot('videoServer') + introductionPath }),
  );

export const LearnSetting = () => (
  <>
    <JumpLine title="学前必看" headImage={icons.beforeLearn} handleFunc={playIntroduction} />
    {!Appcfg.is_offline_hd && (
      <>
        <JumpLine
          title="进群学"
          headImage={icons.inGroup}
          handleFunc={() => showUserSettingScanQRCode({ type: 'inGroup' })}
        />
        <JumpLine title="兑换礼品" headImage={icons.exchangeGift} nav="exchangeGift" />
      </>
    )}
    <Image source={commonFiles.owl} style={{ width: 330, height: 318, alignSelf: 'flex-end', margin: 20 }} />
  </>
);

export const AccountSetting = () => (
  <>
    <JumpLine title="问题反馈" headImage={icons.feedback} handleFunc={showFeedBack} />
    {Appcfg.is_offline_hd ? (
      <JumpLine title="注销用户" headImage={icons.unreg_icon} handleFunc={handleUnregister} />
    ) : (
      <>
        <JumpLine title="填写邀请码" headImage={icons.inviteCode} handleFunc={showUserSetting} />
        <JumpLine
          title="老师微信"
          headImage={icons.teacherWechat}
          handleFunc={() => showUserSettingScanQRCode({ type: 'teacherWechat' })}
        />
      </>
    )}
    <JumpLine title="用户协议" headImage={icons.userProtocol} nav="userAppProtocol" />
    <JumpLine title="隐私协议" headImage={icons.privateProtocol} nav="userPrivateProtocol" />
  </>
);
