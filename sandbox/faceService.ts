import type { FastifyInstance } from 'fastify';
import { homeOf } from './country/accountOpening';
import { newToken } from './logins';
import type { Sandbox } from './wire/Api';
import { json, nationalId, record, text } from './wire/fields';
import { Refusal } from './wire/Refusal';
import { written } from './wire/writing';

const enrolment = record({ nationalCode: nationalId, phoneNumber: text, publicKey: text, picture: text });

/**
 * The service of the face-verification kit. It compares somebody's picture with the one on their identity card, and
 * keeps the key of their phone for the bank. Here any face passes, unless the switch refuses it.
 */
export function faceService(server: FastifyInstance, { state, switches, save }: Sandbox) {
  server.post('/face/enrolment', async (request) => {
    const { nationalCode, publicKey } = enrolment(json(request.body));
    if (switches.now.refusedFaces) throw new Refusal('FaceNotRecognisedException');
    const traceId = newToken();
    state.faceKeys[nationalCode] = { publicKey, traceId };
    await save();
    return written({ traceId, ...homeOf(nationalCode) }, switches.now.otherServer);
  });
}
