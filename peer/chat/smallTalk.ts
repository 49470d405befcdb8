import type { SimulatedPlayer } from '../rules/simulatedPlayers';

/** Texts of simulated messages. Keep the order, since some reply to the previous one. */
const lines = [
  '早啊各位，今天也要努力砍树',
  '有人知道红色的矿去哪里挖吗？',
  '过了哥布林营地往东，洞里多的是，就是蝙蝠有点烦',
  '多谢！这就去',
  '熔心石王又把我拍扁了……',
  '看见红圈就跑，别站着硬扛。带上泉音会轻松很多，她的治疗总是先给血最少的那一个',
  '绯月的火球真好看',
  '雪原的湖边风景不错，就是狼多',
  '肉永远不够吃，这群人到底有几个胃',
  '哈哈哈哈同感',
  '刚才酒馆里金光一闪，手都抖了',
  '恭喜恭喜，沾沾喜气',
  '塔越往上越难爬，先歇一会儿',
  '卫朔站最前面就对了，盾一开特别稳',
  '麦田里的羊是不是又胖了',
  '先下了，明天见',
];

export const smallTalk = (turn: number): string => lines[turn % lines.length];

/** Seconds until the next simulated message. */
export const pauseAfter = (turn: number): number => 25 + ((turn * 17) % 50);

/** A simulated player's card, in the client's format. */
export const cardOf = ({ brief }: SimulatedPlayer): object => ({
  name: brief.Name,
  uid: brief.UID,
  avatarFrameId: brief.AvatarFrameID,
  avatarUrl: '',
  avatar: brief.Avatar,
  serverId: brief.ServerID,
  serverName: brief.ServerName,
  serverIndex: brief.ServerIndex,
  titleId: brief.UserTitleID,
  roleId: brief.RoleID,
});
