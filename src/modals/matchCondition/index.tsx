import { showDialog } from '@/component/boxes';
import { logStep } from '@/models/waiting';
import { MatchCondition } from './MatchCondition';

export { useOpponentSearch } from './useOpponentSearch';

export function showMatchCondition(): void {
  logStep('handleGoChess_start');
  showDialog(<MatchCondition />, () => logStep('handleGoChess_end'));
}
