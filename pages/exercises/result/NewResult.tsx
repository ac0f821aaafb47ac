import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { useHardwareBack } from '@/component/overlay';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { isLowRAMDevice } from '@/models/user';
import { isGoodResult, resultTitle } from '@/school';
import { goBack } from '@/store';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { resultImages } from '@/utils/image/resultImages';
import { requireMyParams } from '@/utils/routeParams';
import { celebrate, nothingShown } from './celebrate';
import { GameReward } from './GameReward';
import { NextSteps } from './NextSteps';
import { readResult, type Result, type ResultParams } from './practiceResult';
import { PracticeSummary } from './PracticeSummary';
import { Fireworks, Stamps } from './Stamps';
import { Stars } from './Stars';

/** Closes a finished practice, or a won game that brought a gift. */
export function NewResult() {
  const [params] = useState(requireMyParams<ResultParams>(useLocalSearchParams()));
  const [result] = useState(() => readResult(params));
  const shown = useCelebration(result);
  useHardwareBack(() => exitView(params), useIsFocused());
  const isPlain = isLowRAMDevice();
  return (
    <View style={styles.screen}>
      <Backdrop source={commonFiles.main_bg3} />
      <Image source={resultImages.glow} style={styles.glow} />
      <Heading result={result} />
      <View style={[styles.panel, isPlain && styles.plainPanel]}>
        <Backdrop source={resultImages.panel} />
        <Stars earned={result.stars} shown={shown.stars} />
        {result.wonGame ? (
          <GameReward result={result} shown={shown} />
        ) : (
          <PracticeSummary result={result} showsGift={shown.gift} />
        )}
        <Stamps wasPassed={result.wasPassed} isNew={shown.stamp} />
        {shown.showFireworksGif && !isPlain && <Fireworks />}
      </View>
      <NextSteps params={params} result={result} />
      <BigBackButton callBack={() => exitView(params)} />
    </View>
  );
}

/** Closes this screen and the practice or room beneath it, and the lesson's film when the practice came from there. */
const exitView = ({ clickSource }: ResultParams) => goBack(clickSource === 'video' ? 3 : 2);

function useCelebration(result: Result) {
  const [shown, setShown] = useState(nothingShown);
  const start = useEffectEvent(() => celebrate(result, (news) => setShown((before) => ({ ...before, ...news }))));
  useEffect(() => start(), []);
  return shown;
}

function Heading({ result }: { result: Result }) {
  const [title] = useState(() => resultTitle(result, Math.random()));
  return (
    <ImageBackground
      source={isGoodResult(result) ? resultImages.titleRed : resultImages.titleBlue}
      style={styles.heading}
    >
      <CText style={styles.title}>{title}</CText>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', alignItems: 'center', backgroundColor: colours.meadow },
  glow: { position: 'absolute', top: -225, width: 1100, height: 700 },
  heading: {
    marginTop: 30,
    width: 760,
    height: 190,
    paddingBottom: 20,
    justifyContent: 'center',
    alignItems: 'center',
  },
  title: { fontSize: 90, fontWeight: 'bold', color: 'white' },
  panel: { marginTop: 80, width: 1800, height: 1000, alignItems: 'center' },
  plainPanel: { borderRadius: 80, backgroundColor: colours.paper },
});
