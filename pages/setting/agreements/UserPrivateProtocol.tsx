import { ScrollView } from 'react-native';
import { WebPage } from '@/modals/webPage';
import { host } from '@/platform/host';
import { AgreementPage } from './AgreementPage';
import { MarkupText } from './MarkupText';
import { privacyDocument } from './texts/privacyDocument';
import { privacyFragments } from './texts/privacyFragments';

export function UserPrivateProtocol() {
  return (
    <AgreementPage title="隐私政策">
      {host.os === 'ios' ? (
        <ScrollView contentContainerStyle={{ paddingHorizontal: 50, paddingBottom: 50 }}>
          {privacyFragments.map((fragment, index) => (
            <MarkupText key={index} fragment={fragment} />
          ))}
        </ScrollView>
      ) : (
        <WebPage source={{ html: privacyDocument }} textZoom={200} title="隐私政策" />
      )}
    </AgreementPage>
  );
}
