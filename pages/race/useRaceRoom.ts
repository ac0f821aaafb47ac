import { useEffect, useState } from 'react';
import { liveValue, useLiveValue } from '@/component/liveValue';
import { PacketType, type RaceRoomInfoAck } from '@/protocol';
import { RaceStage } from '@/school';
import eventBus from '@/utils/event';
import { onRaceNotify, RaceSever } from './raceServer';

type RoomInfo = Pick<RaceRoomInfoAck, 'roomid' | 'stage' | 'isenrollin' | 'enrollincnt' | 'user_online'>;

const stageTitles = ['积分赛阶段', '淘汰赛阶段', '本周已结束', '(本周无效)'];
export const stageTitle = (stage = -1) => stageTitles[stage] ?? '吃子大赛';

function followRoom() {
  const info = liveValue<RoomInfo | undefined>(undefined);
  const roomId = () => info.get()?.roomid;
  const change = (changes: Partial<RoomInfo>) => info.set({ ...info.get()!, ...changes });

  function handleStageChange(stage: number) {
    // What follows is meant for a bracket that has still to be loaded; the knockout view resumes.
    if (stage === RaceStage.knockout && stage !== info.get()!.stage) RaceSever.pause();
    change({ stage });
  }

  function enter() {
    const removers = [
      eventBus.on(PacketType.RACE_ROOMINFO_ACK, change),
      onRaceNotify(roomId, (type, data) => {
        if (type === 'update_count') change(data);
        if (type === 'stage_change') handleStageChange(data.stage);
      }),
    ];
    RaceSever.addRef(0).resume();
    return () => {
      removers.forEach((remove) => remove());
      RaceSever.releaseRef().resume();
    };
  }

  return { info, enter, noteEnrolled: () => change({ isenrollin: true }) };
}

/** Keeps the learner in the race room while the screen is open. `info` is missing until the room has answered. */
export function useRaceRoom() {
  const [{ info, enter, noteEnrolled }] = useState(followRoom);
  useEffect(() => enter(), [enter]);
  return { info: useLiveValue(info), noteEnrolled };
}
