import { useState } from 'react';
import { collectDiagnosticReport } from '../../../components/support/collectReport';

/** The diagnostic report as it is asked for; the next one replaces it. */
export function useDiagnosis() {
  const [report, setReport] = useState<string | null>(null);
  const [isRunning, setRunning] = useState(false);
  async function run() {
    setRunning(true);
    setReport(await collectDiagnosticReport());
    setRunning(false);
  }
  return { report, isRunning, run };
}

export type Diagnosis = ReturnType<typeof useDiagnosis>;
