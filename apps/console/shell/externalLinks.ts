import { type Deployment, deployment } from '../common/deployment';

/** Which links of the page may leave the console: the product's own site and its support contacts. */
export function isTrustedExternalUrl(
  url: string,
  {
    webDomain,
    contactLinks,
    supportMail,
  }: Pick<Deployment, 'webDomain' | 'contactLinks' | 'supportMail'> = deployment,
): boolean {
  if (url === `mailto:${supportMail}`) return true;
  const address = parsePlainHttps(url);
  if (!address) return false;
  const { hostname } = address;
  return (
    hostname === webDomain ||
    hostname.endsWith(`.${webDomain}`) ||
    Object.values(contactLinks).some((link) => parseHttps(link)?.hostname === hostname)
  );
}

function parseHttps(url: string): URL | undefined {
  const address = URL.canParse(url) ? new URL(url) : undefined;
  return address?.protocol === 'https:' ? address : undefined;
}

/** An https address without user name, password and port. */
function parsePlainHttps(url: string): URL | undefined {
  const address = parseHttps(url);
  return address && !address.username && !address.password && !address.port ? address : undefined;
}
