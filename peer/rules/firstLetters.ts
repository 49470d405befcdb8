/*
 * Constant mail content for new roles; nothing here sends a letter. `firstLetters` picks the
 * lists: a settled role gets both, joined in a new array, while any other role gets the welcome
 * list itself, so callers must not change the result.
 */
import { goods } from '#content/items/items';
import { coins, gems, item } from '#content/items/loots';
import { titles } from '#content/social/titles';
import type { Letter } from './Mailbox';

/**
 * The second message mentions the enclosed card, so keep its text and `loots` in step.
 */
const welcomeLetters: readonly Letter[] = [
  {
    title: '给新冒险者的三句话',
    message: '跟着主线走，不会迷路。打不过的时候，先回城让英雄吃饱。看见地上亮起红圈，马上躲开。',
    sender: '鉴灵',
  },
  {
    title: '城主的来信',
    message: '谢谢你把这座城从迷雾里带了出来。孩子们编了一个花环，非要我寄给你。还不知道该怎么称呼你，就用这张卡片告诉大家吧。',
    sender: '城主',
    isImportant: true,
    loots: [item(titles.guest.id), item(goods.renameCard.id), gems(100)],
  },
];

/**
 * Appended after the welcome letters, so new entries belong at the position that their age gives
 * them.
 */
const laterLetters: readonly Letter[] = [
  { title: '北境的路通了', message: '商队带回消息：传送阵的另一头是一片雪原，湖边有狼群出没。出发前记得多带些肉。', sender: '青禾' },
  {
    title: '维护补偿',
    message: '昨夜的维护比预计多花了半个小时，让你久等了。一点心意，请收下。',
    loots: [gems(200), coins(5000)],
    days: 14,
  },
  {
    title: '满月纪念',
    message: '不知不觉，你来到这片大陆已经一个月了。愿接下来的路上，总有同伴和篝火。',
    isImportant: true,
    loots: [item(goods.pubTicket.id, 3), item(goods.supplyChest.id, 2), gems(300)],
  },
  {
    title: '牧场的谢礼',
    message: '多亏你赶走了麦田里的狼，今年的羊一只也没丢。这是在草垛下面找到的箱子，送给你。',
    sender: '小满',
    loots: [item(goods.woodenChest.id, 3)],
    days: 7,
  },
];

/** The mails that a new role starts with, the oldest first. */
export const firstLetters = (isSettled: boolean): readonly Letter[] => (isSettled ? [...welcomeLetters, ...laterLetters] : welcomeLetters);
