import { ScrollView } from 'react-native';
import { AgreementPage } from './AgreementPage';
import { MarkupText } from './MarkupText';
import { userAgreement } from './texts/userAgreement';

export function UserAppProtocol() {
  return (
    <AgreementPage title="用户协议">
      <ScrollView contentContainerStyle={{ paddingHorizontal: 50, paddingBottom: 50, gap: 10 }}>
        <MarkupText fragment={userAgreement} />
      </ScrollView>
    </AgreementPage>
  );
}
