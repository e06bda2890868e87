import { networkInterfaces } from 'node:os';
import { toString as draw } from 'qrcode';

/** A picture that leads a phone's camera to the game. */
export function qrPicture(publicAddress: string | null, port: number): Promise<string> {
  const address = publicAddress ?? `http://${homeAddress()}:${port}`;
  return draw(`${address}/play/`, { type: 'svg', margin: 2, errorCorrectionLevel: 'M' });
}

/** Where other devices of the same home network find this machine. */
function homeAddress(): string {
  const addresses = Object.values(networkInterfaces()).flatMap(each => each ?? []);
  return addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? 'localhost';
}
