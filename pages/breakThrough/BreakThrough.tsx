import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { useParamsOnce } from '@/hooks/useParamsOnce';
import type { CGInfo } from '@/protocol';
import { selectBreakThrough, updateBreakThrough } from '@/store/features/messyState';
import { Header } from './Header';
import { Landscape } from './Landscape';

/** The map of the level challenge; a level's marker opens its inner levels. */
export function BreakThrough() {
  useServerPosition(useParamsOnce<{ cginfo: CGInfo }>().cginfo);
  const { pointOut } = useAppSelector(selectBreakThrough);
  return (
    <View style={styles.screen}>
      <Landscape pointOut={pointOut} />
      <Header title="无敌闯关" />
    </View>
  );
}

/** The map opens where the server saw the learner last; later steps are counted here. */
function useServerPosition({ point_out, point_inner, point_tm }: CGInfo) {
  const dispatch = useAppDispatch();
  const adopt = useEffectEvent(() => {
    dispatch(updateBreakThrough({ pointOut: point_out, pointInner: point_inner, pointTm: point_tm }));
  });
  useEffect(() => adopt(), []);
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
