import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Text } from '@/component/Text';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { look } from '../parts/look';
import { get_htmldesc } from './rules';

/** Written once in a run of the app. */
let content: ReactNode;

export function ShowChessRuleModal(): void {
  content ??= get_htmldesc(Appcfg.cls_rank).map((pieces, paragraph) => (
    <CText key={paragraph} style={styles.paragraph}>
      {pieces.map((piece, place) =>
        typeof piece === 'string' ? (
          piece
        ) : (
          <Text key={place} style={piece.as === 'heading' ? styles.heading : look.highlight}>
            {piece.text}
          </Text>
        ),
      )}
    </CText>
  ));
  showMsgBoxTs({ title: '排行榜说明', content, noBut: true });
}

const styles = StyleSheet.create({
  paragraph: { marginBottom: 24, fontSize: 36, lineHeight: 62, color: colours.ink },
  heading: { fontWeight: 'bold' },
});
