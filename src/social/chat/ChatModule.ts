import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    ChatModule: ChatModule;
  }
}

/** Stand-in until players can chat: nobody has said anything. */
export class ChatModule extends BaseModule<ChatModule>() {
  getFirstValidMessageOfWorld(): object | null {
    return null;
  }
}
provide('ChatModule', () => ChatModule.Instance);
