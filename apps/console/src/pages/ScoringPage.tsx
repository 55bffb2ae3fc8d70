import { EmptyPage } from './EmptyPage';

export default function ScoringPage() {
  return <EmptyPage view="scoring" />;
}
