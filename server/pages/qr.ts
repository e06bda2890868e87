import { toString as draw } from 'qrcode';
import { homeAddresses } from './home_addresses';

/** A picture that leads a phone's camera to the game. */
export function qrPicture(publicAddress: string | null, port: number): Promise<string> {
  const address = publicAddress ?? `http://${homeAddresses()[0] ?? 'localhost'}:${port}`;
  return draw(`${address}/play/`, { type: 'svg', margin: 2, errorCorrectionLevel: 'M' });
}
