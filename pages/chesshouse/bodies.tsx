import { useRef } from 'react';
import { FlatList, type ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ClickAnimation, fixedRows, GlossyButton, ownSize } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useMouseScroll } from '@/hooks/useMouseScroll';
import { showChessHouseCreateClass, showChessHouseCreateDesk } from '@/modals/chesshouse';
import { colours } from '@/utils/colours';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { DESK_WIDTH, DeskItemCombo } from './DeskItemCombo';

const BUTTON = { width: 584, height: 164 };

export const NoClass = () => (
  <>
    <Image source={images.noClass} style={ownSize(images.noClass)} />
    <View style={styles.words}>
      <CText style={styles.line}>你还未加入任何班级哦~</CText>
      <CText style={styles.line}>赶快联系你的老师加入班级吧!</CText>
    </View>
    <GlossyButton
      img={images.create}
      text="创建班级"
      style={BUTTON}
      onClick={() => showChessHouseCreateClass({ isWantToDisband: false })}
    />
  </>
);

export function InClass({ classId }: { classId: number }) {
  const deskList = useAppSelector(({ chessHouse }) => chessHouse.deskList);
  const isLoaded = useAppSelector(({ chessHouse }) => !!chessHouse.name);
  const row = useRef<ScrollView>(null);
  useMouseScroll(row);
  const handleCreateDesk = () => showChessHouseCreateDesk({ classId });
  return (
    <>
      <FlatList
        {...fixedRows(DESK_WIDTH)}
        ref={(list) => void (row.current = list?.getNativeScrollRef() as ScrollView)}
        horizontal
        data={deskList}
        initialNumToRender={4}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => <DeskItemCombo desk={item} />}
        ListEmptyComponent={isLoaded ? <Image source={images.noDesk} style={ownSize(images.noDesk)} /> : null}
        style={styles.desks}
        contentContainerStyle={styles.row}
        showsHorizontalScrollIndicator={false}
      />
      <View style={styles.create}>
        <GlossyButton img={images.create} text="创建棋局" style={BUTTON} onClick={handleCreateDesk} />
        <ClickAnimation {...BUTTON} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  words: {
    marginVertical: 40,
    paddingVertical: 24,
    paddingHorizontal: 60,
    borderRadius: 50,
    backgroundColor: colours.paper,
  },
  line: { textAlign: 'center', fontSize: 50, fontWeight: 'bold', color: colours.softInk },
  desks: { flex: 1, alignSelf: 'stretch' },
  row: { flexGrow: 1, justifyContent: 'center', alignItems: 'flex-end' },
  create: { marginTop: 60, marginBottom: 90 },
});
