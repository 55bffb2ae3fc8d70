import { HostRosterPanel } from '../components/blocks/hosts/HostRosterDialog';
import styles from './RosterPage.module.css';

export default function RosterPage() {
  return (
    <div className={styles.page}>
      <HostRosterPanel />
    </div>
  );
}
