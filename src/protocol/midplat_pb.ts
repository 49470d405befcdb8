import { baseProtocol } from './base_pb';
import { midplat_pb_texts } from './gen/all.gen';
import { Namespace } from './namespace';

/** Message classes and enumerations by name. */
// biome-ignore lint/suspicious/noEmptyInterface: the generated file fills it
export interface ProtocolMembers {}

/** Messages of the chat service and the services beside it. */
export const midplat_pb = new Namespace(midplat_pb_texts, baseProtocol).members as unknown as ProtocolMembers;
