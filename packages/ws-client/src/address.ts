interface ParsedAddress {
  protocol: string;
  username: string;
  password: string;
  host: string;
  hostname: string;
  port: string;
  pathname: string;
  search: string;
  hash: string;
  searchParams: { set(name: string, value: string): void };
  toString(): string;
}

declare const URL: new (address: string) => ParsedAddress;

/** Null for what is no address. */
export function parseAddress(address: string): ParsedAddress | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}
