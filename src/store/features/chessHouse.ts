/** The class that the class screen shows. Every own change comes twice, as reply and as push, and counts once. */
import { createSlice } from '@reduxjs/toolkit';
import type { PayloadAction } from '@reduxjs/toolkit';
import { desk_state } from '@/protocol';
import type { LoginAck } from '@/protocol';
import { type ClassDesk, type ClassInfo, type ClassTexts, roleIn } from '@/school';
import type { SeatChange } from '@/wire';

interface ChessHouseState extends ClassInfo {
  /** whose desks are listed; after a switch still the former class, until the new list has come */
  classId?: number;
  /** the latest notice line; shown in place of the class notice while there is one */
  noticeMsg: string;
  noticeMode: string;
  /** the room of a game of the user's own that waits to be entered */
  serverId?: string;
}

const initialState: ChessHouseState = {
  teachers: [],
  students: [],
  creator: 0,
  noticeMsg: '',
  noticeMode: '',
  notice: '',
  name: '',
  loc: '',
  desc: '',
  deskList: [],
  serverId: undefined,
};

/** `index` is the desk's position in the list, below 0 when it isn't there. */
type DeskEvent = { data: SeatChange; index: number };

function remove<T>(list: T[], isIt: (entry: T) => boolean) {
  const position = list.findIndex(isIt);
  if (position >= 0) list.splice(position, 1);
}

/** Notes who is ready; with a room named the game has begun, and a player of it has to go there. */
function getReady(state: ChessHouseState, desk: ClassDesk, data: SeatChange, userId: number) {
  desk.ready[data.index] = data.ready ?? 0;
  if (data.dytime) desk.dytime = data.dytime;
  if (!data.refid) return;
  desk.refid = data.refid;
  if (data.status !== undefined) desk.status = data.status;
  const [left, right] = desk.uid;
  if (left && right && (left.id === userId || right.id === userId)) state.serverId = data.refid;
}

export const chessHouseSlice = createSlice({
  name: 'chessHouse',
  initialState,
  reducers: {
    initialChessHouse: (_, { payload }: PayloadAction<ChessHouseState>) => payload,
    updateTeachers(state, { payload }: PayloadAction<number>) {
      if (!state.teachers.includes(payload)) state.teachers.push(payload);
    },
    deleteTeachers(state, { payload }: PayloadAction<number>) {
      remove(state.teachers, (id) => id === payload);
    },
    updateStudents(state, { payload }: PayloadAction<number>) {
      if (!state.students.includes(payload)) state.students.push(payload);
    },
    deleteStudents(state, { payload }: PayloadAction<number>) {
      remove(state.students, (id) => id === payload);
    },
    updateNoticeMsg(state, { payload }: PayloadAction<string>) {
      state.noticeMsg = payload;
    },
    /** A key that comes without a value empties its text. */
    updateFromClsModify(state, { payload }: PayloadAction<{ [text in keyof ClassTexts]?: string | null }>) {
      for (const key of Object.keys(payload) as (keyof ClassTexts)[]) state[key] = payload[key] ?? '';
    },
    pushDeskList(state, { payload }: PayloadAction<ClassDesk>) {
      if (!state.deskList.some(({ _id }) => _id === payload._id)) state.deskList.push(payload);
    },
    deleteDeskList(state, { payload }: PayloadAction<Pick<ClassDesk, '_id'>>) {
      remove(state.deskList, (desk) => desk._id === payload._id);
    },
    updateDeskList(state, { payload }: PayloadAction<Pick<ClassDesk, '_id' | 'status' | 'detail'>>) {
      if (payload.status === desk_state.desk_state_over) remove(state.deskList, (desk) => desk._id === payload._id);
      const desk = state.deskList.find(({ _id }) => _id === payload._id);
      if (desk && payload.detail !== undefined) desk.detail = payload.detail;
    },
    updateDeskWhenEnter(state, { payload }: PayloadAction<DeskEvent & { userId: number }>) {
      const desk = state.deskList[payload.index];
      if (!desk) return;
      desk.uid[payload.data.index] = payload.data.user ?? null;
      getReady(state, desk, payload.data, payload.userId);
    },
    updateDeskWhenLeave(state, { payload }: PayloadAction<DeskEvent>) {
      const desk = state.deskList[payload.index];
      if (!desk) return;
      desk.uid[payload.data.index] = null;
      desk.ready[payload.data.index] = 0;
    },
    updateDeskWhenReady(state, { payload }: PayloadAction<DeskEvent & { userId: number }>) {
      const desk = state.deskList[payload.index];
      if (desk) getReady(state, desk, payload.data, payload.userId);
    },
    updateDeskWhenModify(state, { payload }: PayloadAction<{ msg: { jv: { uid: number; nick: string } } }>) {
      const { uid, nick } = payload.msg.jv;
      for (const desk of state.deskList) for (const member of desk.uid) if (member?.id === uid) member.cnick = nick;
    },
    resetDeskServerId(state) {
      state.serverId = undefined;
    },
  },
});

export const {
  initialChessHouse,
  updateTeachers,
  deleteTeachers,
  updateStudents,
  deleteStudents,
  updateNoticeMsg,
  updateFromClsModify,
  pushDeskList,
  deleteDeskList,
  updateDeskList,
  updateDeskWhenEnter,
  updateDeskWhenLeave,
  updateDeskWhenReady,
  updateDeskWhenModify,
  resetDeskServerId,
} = chessHouseSlice.actions;

type State = { chessHouse: ChessHouseState };

export const selectChessHouseState = (state: State) => state.chessHouse;
export const selectTeacherUids = (state: State) => state.chessHouse.teachers;
export const selectCreatorId = (state: State) => state.chessHouse.creator;
export const selectDeskServerId = (state: State) => state.chessHouse.serverId;
export const selectIsCreator = ({ chessHouse, loginAck }: State & { loginAck: LoginAck }) =>
  chessHouse.creator !== 0 && chessHouse.creator === loginAck._user_info._id;
export const selectOwnRole = ({ chessHouse, loginAck }: State & { loginAck: LoginAck }) =>
  roleIn(loginAck._user_info._id, chessHouse);
