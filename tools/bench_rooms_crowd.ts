import { WebSocket } from 'ws';

/** What a process of the room bench is asked to do. Times are milliseconds. */
export interface Crowd {
  url: string;
  rooms: number;
  childrenInRoom: number;
  warmUp: number;
  duration: number;
}

export interface CrowdReport {
  said: number;
  heard: number;
  /** Of some of the records that were heard, in milliseconds. */
  delays: number[];
}

const BETWEEN_POSITIONS = 90;
/** Reading every record would make the children the slow ones. */
const MEASURED = 50;

/** The same clock in all processes. */
const clock = () => Number(process.hrtime.bigint()) / 1e6;
const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time));

const report: CrowdReport = { said: 0, heard: 0, delays: [] };
let measures = false;

function hear(data: Buffer): void {
  if (!measures || ++report.heard % MEASURED) return;
  const { at } = JSON.parse(data.toString()) as { at?: number };
  if (at) report.delays.push(clock() - at);
}

/** Connects a child and gives the code of its room. */
function join(url: string, id: string): Promise<{ socket: WebSocket; code: string }> {
  const socket = new WebSocket(url, { perMessageDeflate: false });
  return new Promise((resolve, reject) => {
    socket.once('error', reject);
    socket.once('message', data => {
      socket.on('message', hear);
      socket.send(JSON.stringify({ t: 'hello', id }));
      resolve({ socket, code: (JSON.parse(String(data)) as { code: string }).code });
    });
  });
}

function sayPosition(socket: WebSocket, id: string): void {
  const place = { zone: 'island', x: 101.25, y: 4.5, z: 88.75, yaw: 1.57, mv: 1, air: 0 };
  const nothing = { carry: null, prop: null, tool: null, ride: null };
  socket.send(JSON.stringify({ t: 'pos', id, ...place, ...nothing, at: clock() }));
  if (measures) report.said++;
}

process.once('message', async (crowd: Crowd) => {
  for (let room = 0; room < crowd.rooms; room++) {
    let address = `${crowd.url}?room=NEW&game=island`;
    for (let child = 0; child < crowd.childrenInRoom; child++) {
      const id = `u${room}x${child}`;
      const { socket, code } = await join(address, id);
      address = `${crowd.url}?room=${encodeURIComponent(code)}`;
      const begin = () => setInterval(sayPosition, BETWEEN_POSITIONS, socket, id);
      setTimeout(begin, Math.random() * BETWEEN_POSITIONS);
    }
  }
  await pause(crowd.warmUp);
  measures = true;
  await pause(crowd.duration);
  measures = false;
  process.send?.(report);
});
