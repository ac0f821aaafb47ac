import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { userFriendSearch } from '@/api/users';
import { Dialog } from '@/component/boxes';
import { Image } from '@/component/Image';
import { TextField } from '@/component/TextField';
import { ImagePressable, ownSize, Panel } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { showErrorToast, showToast } from '@/utils/feedback';
import { onlineListImages } from '@/utils/image/onlineListImages';
import type { Reply, UserRecord } from '@/wire';
import { searchFriendImages as images } from '@/utils/image/searchFriendImages';
import { PlayerSummary } from './PlayerSummary';

interface PlayerSearchProps {
  title: string;
  /** the button beside who was found */
  action: (user: UserRecord) => ReactNode;
}

const isId = (typed: string) => /^\d*$/.test(typed.trim());
const sayOnlyIds = () => showToast('只支持用户 ID 搜索');

/** A dialog that finds a player by id. */
export function PlayerSearch({ title, action }: PlayerSearchProps) {
  const [text, setText] = useState('');
  const [result, setResult] = useState<UserRecord>();
  const searches = useRef(0);

  const handleInputChange = (typed: string) => setText(typed.trim());
  const clear = () => {
    searches.current += 1;
    setText('');
    setResult(undefined);
  };
  const show = (user: Reply<'user/userinfo'>) => {
    setResult(user.errcode ? undefined : user);
    if (user.errcode === 1) showToast(`用户 ${text} 不存在`);
    else if (user.errcode) showErrorToast(user);
  };
  const handleSearch = () => {
    if (!text) return showToast('只支持ID搜索!');
    if (!isId(text)) return sayOnlyIds();
    const search = (searches.current += 1);
    userFriendSearch(Number(text)).then(
      (user) => search === searches.current && show(user),
      () => {},
    );
  };
  return (
    <Dialog picture={images.bg} title={title} style={styles.panel}>
      <Panel picture={images.searchBar} style={styles.bar}>
        <Image source={images.searchIcon} style={ownSize(images.searchIcon)} />
        <TextField
          value={text}
          onChangeText={handleInputChange}
          accepts={isId}
          onRefused={sayOnlyIds}
          onSubmitEditing={handleSearch}
          placeholder="请输入棋手ID"
          aria-label="请输入棋手ID"
          placeholderTextColor={colours.hint}
          inputMode="numeric"
          returnKeyType="done"
          style={styles.field}
        />
        {!!text && <SmallButton img={images.cancel} word="取消" onClick={clear} />}
      </Panel>
      <Image source={images.separatorLine} style={ownSize(images.separatorLine)} />
      {result && (
        <Panel picture={onlineListImages.itemBg} style={styles.found}>
          <PlayerSummary user={result} />
          {action(result)}
        </Panel>
      )}
    </Dialog>
  );
}

export const FoundButton = ({ removes, ...button }: { word: string; removes?: boolean; onClick: () => void }) => (
  <SmallButton img={removes ? images.cancel : images.addOrRemove} {...button} />
);

const SmallButton = ({ img, word, onClick }: { img: number; word: string; onClick: () => void }) => (
  <ImagePressable img={img} textDesc={word} textStyle={styles.word} pressAbleStyle={ownSize(img)} onClick={onClick} />
);

const styles = StyleSheet.create({
  panel: { paddingTop: 200, gap: 50 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 20, paddingHorizontal: 36 },
  field: { flex: 1, height: '100%', fontSize: 40, color: colours.ink },
  found: { width: '88%', flexDirection: 'row', alignItems: 'center', paddingLeft: 10, paddingRight: 50 },
  word: { fontSize: 40, fontWeight: 'bold', color: 'white' },
});
