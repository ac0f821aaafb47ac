import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { parseMyParams } from '@/utils/routeParams';
import { type BookSource, UserQuestions } from './UserQuestions';

export const UserCollection = () => <UserQuestions mode="collection" />;

export function ErrorCollections() {
  const given = useLocalSearchParams();
  const [source] = useState(() => parseMyParams<Omit<BookSource, 'mode'>>(given));
  return <UserQuestions {...source} mode="errorCollection" />;
}
