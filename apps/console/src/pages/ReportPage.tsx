import { EmptyPage } from './EmptyPage';

export default function ReportPage() {
  return <EmptyPage view="report" />;
}
