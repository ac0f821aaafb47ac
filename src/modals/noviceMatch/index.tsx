import { showDialog } from '@/component/boxes';
import { NoviceMatchModal } from './NoviceMatchModal';

export { MatchLevel } from './matching';

export const showNoviceMatch = ({ roomId }: { roomId: number }) =>
  void showDialog(<NoviceMatchModal roomId={roomId} />);
