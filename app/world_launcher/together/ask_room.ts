import { oneOf, optional, recordOf, text, textLike } from '../../../common/readers';
import { gameServer } from '../../core/server_link';
import { roomUrl } from '../network_mode';

const PATIENCE = 8000;
const UNREACHABLE = 'Нет связи с сервером игры';

const readRoom = recordOf({ t: oneOf(['room']), code: textLike(/^.{1,32}$/), game: optional(text(16)) });
const readRefusal = recordOf({ t: oneOf(['err']), msg: text(300) });

type Answer = { code: string; game: string } | { refusal: string };

/** Asks the game server which game is played in a room. Only a question: the game connects to the room itself. */
export function askRoom(code: string): Promise<Answer> {
  return new Promise(resolve => {
    let socket: WebSocket;
    try {
      socket = new WebSocket(roomUrl(gameServer(), code));
    } catch {
      return resolve({ refusal: UNREACHABLE });
    }
    const end = (answer: Answer) => {
      clearTimeout(patience);
      // Closing a socket that still connects is an error of its own.
      socket.onmessage = socket.onerror = socket.onclose = null;
      socket.close();
      resolve(answer);
    };
    const patience = setTimeout(() => end({ refusal: 'Сервер не отвечает. Проверьте интернет.' }), PATIENCE);
    socket.onerror = () => end({ refusal: `${UNREACHABLE}. Проверьте интернет.` });
    socket.onclose = () => end({ refusal: UNREACHABLE });
    socket.onmessage = ({ data }) => {
      let record: unknown;
      try {
        record = JSON.parse(data);
      } catch {
        return;
      }
      const room = readRoom(record);
      if (room) end({ code: room.code, game: room.game ?? '' });
      else end({ refusal: readRefusal(record)?.msg || UNREACHABLE });
    };
  });
}
