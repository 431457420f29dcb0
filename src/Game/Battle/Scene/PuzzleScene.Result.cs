/*
 * Reckons what a battle has earned, books it for the player and reports it to the server. Award
 * fills Record and must run before EndBattleApi, which sends Record and, if the reply is OK, lets
 * TakeGains work out points and experience again from the old values that Award noted.
 * RetireBattleApi turns Record into a defeat and reports that instead, unless EndBattleApi has set
 * isErrorRetire.
 */
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// The end of a battle for the player's books: what it is worth, reckoned here as the server does, and the request that
/// reports it. A battle that the server has not opened, as when developers begin with this scene, is reported to nobody.
/// </summary>
public sealed partial class PuzzleScene
{
    /// <summary>The server takes the result for impossible, or knows no such battle: it counts as left.</summary>
    private bool isErrorRetire;

    private static PlayerData Player => ResourceManager.PlayerData;

    private StoryCardInfo? Card => plan.Card;

    private BattleResultData Record => stage.BattleResult;

    private void Award()
    {
        var (master, boss) = (ResourceManager.Master, stage.BossPortrait);
        // This is the share of life the boss has lost, not what remains: with 30 of 100 left it is
        // 0.7. A boss without any life to lose gives 0.
        Record.RemainingEnemyHPRate = boss.MaxLife == 0 ? 0 : 1 - (float)boss.Life / boss.MaxLife;
        if (Record.IsVictory) Record.Score += plan.Enemy.BonusScore;
        Record.WasParty = plan.IsParty;
        (Record.CoinPrev, Record.PointPrev) = (Player.Coins, Player.ShoppingPoint);
        Record.PointGain = BattleAward.PointsOf(master.GlobalSettings, Record.IsVictory);
        Record.CoinGain = Record.IsVictory
            ? BattleAward.CoinsOf(master, plan.Step?.EnemyCoin ?? 0, AppClient.AppSettings.mansionStatus.Level, Record.RushCoin, plan.Boosts[1] > 0, Record.WasParty)
            : 0;
        // The old balances must be noted before these additions, as TakeGains subtracts PointPrev
        // from the new one.
        Player.AddCoins(Record.CoinGain);
        Player.AddShoppingPoint(Record.PointGain);
        AwardExp(plan.Step?.EnemyExp ?? 0);
        Player.LastBattleResult = Record;
    }

    private void AwardExp(int enemyExp)
    {
        // The arrays have an entry for every slot, so that their indexes match CharaList. Empty
        // slots and units that can't grow keep a gain of 0.
        var units = stage.CharaList;
        (Record.CharaExpPrev, Record.CharaExpGain) = (new ulong[units.Length], new ulong[units.Length]);
        Record.CharaPopList = [.. units.Select(unit => unit.PopCount)];
        for (var slot = 0; slot < units.Length; slot++)
        {
            if (units[slot].Chara is not { } unit) continue;
            Record.CharaExpPrev[slot] = unit.variant.Exp;
            if (!CanGrow(unit)) continue;
            Record.CharaExpGain[slot] = BattleAward.ExpOf(
                ResourceManager.Master.GlobalSettings, enemyExp, slot, Record.IsVictory ? null : Record.RemainingEnemyHPRate, Record.WasParty);
            ResourceManager.CharacterDatabase.SetUnitExp(unit.UnitId, unit.variant.Exp + Record.CharaExpGain[slot]);
        }
    }

    private IEnumerator<Wait?> EndBattleApi()
    {
        if (!WebApiManager.Session.IsInPuzzle) yield break;
        var result = PuzzleResult.Of(Card?.BattleMode ?? BattleMode.Standard);
        result.Fill(Record);
        var call = WebApiManager.Post(result);
        yield return Wait.Until(() => call.IsDone);
        // Only these refusals set the flag. After any other failure it stays false, and the
        // numbers from Award stand.
        isErrorRetire = call is { StatusCode: WebApiStatus.PuzzleException, ErrorCode: 2 or 3 or 4 };
        if (call.StatusCode == WebApiStatus.OK) TakeGains();
    }

    /// <summary>The reply has brought the server's own numbers.</summary>
    private void TakeGains()
    {
        // With 100 points before the battle and 130 after the reply, the gain becomes 30.
        Record.PointGain = Player.ShoppingPoint - Record.PointPrev;
        for (var slot = 0; slot < stage.CharaList.Length; slot++)
            if (stage.CharaList[slot].Chara is { } unit && CanGrow(unit)) Record.CharaExpGain![slot] = unit.variant.Exp - Record.CharaExpPrev![slot];
    }

    private IEnumerator<Wait?> RetireBattleApi()
    {
        (Record.IsVictory, Record.IsRetire) = (false, true);
        Player.LastBattleResult = Record;
        // Record is already marked as a defeat here, even if no request follows.
        if (isErrorRetire || !WebApiManager.Session.IsInPuzzle) yield break;
        var retire = WebApiManager.Post(PuzzleRetire.Of(Card?.BattleMode ?? BattleMode.Standard));
        yield return Wait.Until(() => retire.IsDone);
    }

    private static bool CanGrow(UnitInfo unit) => AppClient.Player.Units.Find(unit.UnitId) != 0 && unit.variant.Level < unit.variant.MaxLevel;
}
