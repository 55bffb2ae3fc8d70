import { EmptyPage } from './EmptyPage';

export default function HomePage() {
  return <EmptyPage view="home" />;
}
