import { base_pb_texts } from './gen/all.gen';
import { Namespace } from './namespace';

/** Message classes and enumerations by name. */
// biome-ignore lint/suspicious/noEmptyInterface: the generated file fills it
export interface ProtocolMembers {}

export const baseProtocol = new Namespace(base_pb_texts);

/** The packet that wraps every message, and records that all services share. */
export const base_pb = baseProtocol.members as unknown as ProtocolMembers;
