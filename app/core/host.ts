import type { HeroId } from '../../common/heroes';
import type { Outfit } from '../../common/look';

export interface ProfileSummary {
  id: string;
  name: string;
  hero: HeroId | null;
  outfit: Outfit;
  skin: string | null;
  carrots: number;
  days: number;
}

/** What the host program finds at the address of the updates. It goes back whole when the update is wanted. */
export interface UpdateOffer {
  ok?: boolean;
  error?: string;
  newer?: boolean;
  version?: string;
  /** One change a line. */
  notes?: string;
}

/** An installer from this computer or a stick. */
export interface InstallerChoice {
  canceled?: boolean;
  ok?: boolean;
  error?: string;
  file?: string;
  version?: string;
  newer?: boolean;
}

/**
 * The bridge that the Windows host program offers the page. Profile and drawing calls return at once, speech,
 * network and backups answer later. An older host may lack any operation.
 */
export interface HostBridge {
  version?(): string;
  listProfiles?(): ProfileSummary[];
  loadProfile?(id: string): unknown;
  saveProfile?(id: string, record: unknown): void;
  createProfile?(): string;
  removeProfile?(id: string): void;
  /** What this installation knows its owner's password by: a salt and a digest. */
  ownerLock?(): unknown;
  saveDrawing?(id: string, picture: string): string;
  deleteDrawing?(reference: string): void;
  tts?(text: string, language: 'ru' | 'en'): Promise<string>;
  netHost?(game: { name: string; game: string }): Promise<{ port: number; ips: string[] }>;
  netStop?(): void;
  netDiscover?(): Promise<{ game: string; addr: string; port: number; name: string }[]>;
  openUrl?(address: string): void;
  updCheckWeb?(address: string): Promise<UpdateOffer>;
  updDownload?(offer: UpdateOffer): Promise<{ ok?: boolean; file?: string; error?: string }>;
  onUpdProgress?(callback: (percent: number) => void): void;
  updRun?(file: string): Promise<{ ok?: boolean; error?: string }>;
  updPickFile?(): Promise<InstallerChoice>;
  openDataFolder?(): void;
  backupTo?(): Promise<{ ok?: boolean; path?: string; canceled?: boolean; error?: string }>;
  restoreFrom?(): Promise<{ ok?: boolean; canceled?: boolean; error?: string }>;
}

declare global {
  interface Window {
    lorvi?: HostBridge;
  }
}

/** The host bridge, or none in an ordinary browser. */
export const API: HostBridge | null = (typeof window !== 'undefined' && window.lorvi) || null;

/** The version that the parent area shows and progress files carry. */
export const VERSION = hostVersion() ?? '3 (27.09.2026)';

function hostVersion(): string | undefined {
  try {
    return API?.version?.();
  } catch {
    return undefined;
  }
}
