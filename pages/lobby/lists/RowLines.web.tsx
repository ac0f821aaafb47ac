import { Fragment, startTransition, useDeferredValue, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { drawnOnce } from '@/component/drawnOnce';
import { LINE, type LinesProps } from './lines';

const IN_VIEW = 10;
/** A tap waits until so many are laid out. */
const MOST_AT_ONCE = 100;

/** The rows of a list, two in each line. They are built once, while nothing else waits, and stay: no script scrolls them. */
export function RowLines<Row>({ rows, renderItem }: LinesProps<Row>) {
  const [count, setCount] = useState(IN_VIEW);
  const isWhole = count >= rows.length;
  useEffect(() => {
    if (!isWhole) startTransition(() => setCount(count + Math.min(count, MOST_AT_ONCE)));
  }, [isWhole, count]);
  const built = useDeferredValue(rows).slice(0, count);
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.list, drawnOnce]}>
      <View style={[styles.lines, { height: Math.ceil(rows.length / 2) * LINE }]}>
        {built.map((item, index) => (
          <Fragment key={index}>{renderItem({ item, index })}</Fragment>
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { padding: 10 },
  lines: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
});
