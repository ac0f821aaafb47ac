import { memo } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { fixedRows } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getLoginAckUserInfo } from '@/models/user';
import { ownsAvatar, type SystemAvatar } from '@/school';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { parsePhotoUrl } from '@/utils/photo';

interface AvatarItemsProps {
  items: readonly SystemAvatar[];
  selected?: SystemAvatar;
  onSelect: (avatar: SystemAvatar) => void;
}

const CELL_HEIGHT = 240;

/** The pictures of one tab, four in a row. */
export function AvatarItems({ items, selected, onSelect }: AvatarItemsProps) {
  const photo = useAppSelector((state) => getLoginAckUserInfo(state)._photo);
  const photoIds = useAppSelector((state) => state.extraInfo.photoIds);
  return (
    <FlatList
      data={items}
      numColumns={4}
      columnWrapperStyle={styles.row}
      initialNumToRender={5}
      keyExtractor={({ path }) => path}
      {...fixedRows(CELL_HEIGHT)}
      renderItem={({ item }) => (
        <AvatarCell
          avatar={item}
          isSelected={item === selected}
          isOwned={ownsAvatar(item, photoIds)}
          isInUse={item.path === photo}
          onSelect={onSelect}
        />
      )}
    />
  );
}

interface AvatarCellProps extends Pick<AvatarItemsProps, 'onSelect'> {
  avatar: SystemAvatar;
  isSelected: boolean;
  isOwned: boolean;
  isInUse: boolean;
}

/** The list makes its cells anew with each choice; only the two that it concerns are drawn again. */
const AvatarCell = memo(function AvatarCell({ avatar, isSelected, isOwned, isInUse, onSelect }: AvatarCellProps) {
  const isPriced = avatar.type === 'coin';
  return (
    <View style={styles.column}>
      <Pressable
        accessibilityRole="radio"
        accessibilityLabel={`${isPriced ? '围棋币' : '免费'}头像${avatar.index}`}
        aria-checked={isSelected}
        disabled={isInUse}
        onPress={() => onSelect(avatar)}
        style={[styles.cell, isSelected && styles.selected]}
      >
        <View style={styles.frame}>
          <Image source={parsePhotoUrl(avatar.path)} style={styles.picture} />
          {isInUse && <CText style={styles.inUse}>使用中</CText>}
          {isOwned && <CText style={styles.owned}>已拥有</CText>}
        </View>
        {isPriced && <CText style={styles.price}>{avatar.coin}币</CText>}
        {isSelected && <Image source={commonImages.smallTick} style={styles.tick} />}
      </Pressable>
    </View>
  );
});

const ribbon = { position: 'absolute', fontWeight: 'bold', color: 'white', textAlign: 'center' } as const;

const styles = StyleSheet.create({
  row: { height: CELL_HEIGHT },
  column: { width: '25%', alignItems: 'center' },
  cell: { width: 200, height: CELL_HEIGHT, borderRadius: 36, justifyContent: 'center', alignItems: 'center' },
  selected: { backgroundColor: 'white', boxShadow: `inset 0 0 0 5px ${colours.chosen}` },
  frame: { borderRadius: 30, overflow: 'hidden' },
  picture: { width: 172, height: 172 },
  inUse: { ...ribbon, bottom: 0, width: '100%', fontSize: 34, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  owned: {
    ...ribbon,
    right: 0,
    paddingHorizontal: 14,
    borderBottomLeftRadius: 20,
    fontSize: 30,
    backgroundColor: '#43a634',
  },
  price: { fontSize: 34, lineHeight: 44, fontWeight: 'bold', color: colours.softInk },
  tick: { position: 'absolute', right: -24, bottom: 0, width: 81, height: 81 },
});
