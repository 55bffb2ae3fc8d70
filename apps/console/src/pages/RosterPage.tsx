import { EmptyPage } from './EmptyPage';

export default function RosterPage() {
  return <EmptyPage view="roster" />;
}
