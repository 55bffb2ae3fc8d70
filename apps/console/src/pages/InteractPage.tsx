import { EmptyPage } from './EmptyPage';

export default function InteractPage() {
  return <EmptyPage view="interact" />;
}
