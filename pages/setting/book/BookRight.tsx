import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { platConfig } from '@/component/canvas';
import { SlicedFrame, SlidingPages, Tabs } from '@/component/widgets';
import { isLowRAMDevice } from '@/models/user';
import { colours } from '@/utils/colours';
import { userSettingImages as pictures } from '@/utils/image/userSettingImages';
import { AccountSetting, LearnSetting, SystemSetting } from './settings';

const lists = { 系统设置: SystemSetting, 学习设置: LearnSetting, 账号设置: AccountSetting };

export function BookRight() {
  const [tab, setTab] = useState(0);
  const isPlain = isLowRAMDevice();
  return (
    <View style={[styles.page, isPlain && styles.plain]}>
      <Tabs
        names={Object.keys(lists)}
        current={tab}
        onChoose={setTab}
        pictures={pictures}
        style={styles.tabs}
        tabStyle={styles.tab}
      />
      {!isPlain && <SlicedFrame middle={pictures.bookRightCenter} right={pictures.bookRightBorder} />}
      <SlidingPages current={tab}>
        {Object.entries(lists).map(([name, Rows]) => (
          <ScrollView key={name} contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
            <Rows />
          </ScrollView>
        ))}
      </SlidingPages>
    </View>
  );
}

const SCALE = platConfig.usTitleFontScale;

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 30, paddingBottom: 80, paddingLeft: 80, paddingRight: 30 },
  plain: { borderRadius: 50, backgroundColor: colours.paper },
  tabs: { position: 'absolute', top: -108 * SCALE, left: 110, gap: 16 },
  tab: { width: 320 * SCALE, height: 120 * SCALE },
  rows: { paddingVertical: 40, paddingHorizontal: 30 },
});
