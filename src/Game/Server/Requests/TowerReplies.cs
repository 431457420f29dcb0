/*
 * Takes over the reply to a tower reset: both tower card tables are loaded first, so that
 * LoadPlayerData runs after the new rows are in.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Server;

internal static class TowerReplies
{
    [OnReply]
    internal static void Take(ApiTowerReset request, ApiTowerReset.Response reply)
    {
        AppClient.LoadPlayerTowerCard(reply.u_tower_card, false);
        AppClient.LoadPlayerTowerCardClearUnit(reply.u_tower_card_clear_unit, false);
        AppClient.LoadPlayerData(ResourceManager.PlayerData);
    }
}
