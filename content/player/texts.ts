import { pb } from '../../src/protocol/pb';
import { enumFamily, type Texts } from '../texts';

export default {
  common_server_name: '{0}{1}服',
  ...enumFamily('error_code_', pb.ERR_CODE, {
    ERR_CODE_USER_INFO_NAME_INVALID: '这个名字不能使用',
    ERR_CODE_USER_INFO_NAME_REPEATED: '这个名字已经有人用了',
  }),
} satisfies Texts;
