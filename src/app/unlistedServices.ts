// Services that other folders use by name, but which the launch doesn't call. They are imported here, since nothing else imports them.
import '#activities/collection/CommonActivityCollectionEntranceModule';
import '#activities/packs/funds/FundHelpTool';
import '#battle/skills/register';
import '#items/bag/rereadStock';
import '#items/props/PropPathManager';
import '#items/quickPack/PackQuickModule';
import '#world/kinds';
import '#modes/arena/fight/ArenaMapManager';
import '#modes/arena/reports/ReportFactory';
import '#modes/dragonNest/DragonNestMapManager';
import '#modes/dungeons/run/DungeonMapManager';
import '#modes/guild/boss/fight/GuildBossMapManager';
import '#modes/guild/city/GuildMapManager';
import '#modes/havocTemple/HavocTempleMapManager';
import '#modes/threeKingdoms/run/ThreeKingDomsMapManager';
import '#modes/towers/fight/towerMaps';
import '#player/PlayerUtils';
import '#shop/purchase/PurchaseConfigManager';
import '#ui/menu/MenuViewManager';
import '#ui/widgets/motion/FlashLight';

if (import.meta.env.DEV) void import('#tools/payment/PaymentDouble');

// Activity modules register themselves when imported.
import.meta.glob(['../{activities,heroes,modes,shop,social}/**/*{Module,Modules}.ts', '../platform/entries/*Module.ts'], { eager: true });
