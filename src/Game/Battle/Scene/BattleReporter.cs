using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Shop;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Tells the server how a battle ended, or that the player has left it. Can also tell it that a battle has begun. If the server refuses that, the
/// end isn't reported. The client calculates the gains, too, but the player's money only changes with the reply.
/// </summary>
internal sealed class BattleReporter(BattlePlan plan, PuzzleStage stage)
{
    private static PlayerData Player => ResourceManager.PlayerData;

    private BattleResultData BattleResult => stage.BattleResult;

    private bool hasStartFailed;

    private BattleMode Mode => plan.Card?.BattleMode ?? BattleMode.Standard;

    /// <summary>Whether the server has refused the result as impossible, or has no such battle open. The battle then counts as given up.</summary>
    public bool IsResultRefused { get; private set; }

    /// <summary>Tells the server about a battle that it hasn't opened yet, such as the last lesson. If it refuses, nothing can be won.</summary>
    public IEnumerator<Wait?> CoReportStart()
    {
        var start = WebApiManager.Post(plan.MakeStartRequest());
        yield return Wait.Until(() => start.IsDone);
        hasStartFailed = start.StatusCode != WebApiStatus.OK;
    }

    public void CalculateGains()
    {
        var (master, boss) = (ResourceManager.Master, stage.BossPortrait);
        BattleResult.RemainingEnemyHPRate = boss.MaxLife == 0 ? 0 : 1 - (float)boss.Life / boss.MaxLife;
        if (BattleResult.IsVictory) BattleResult.Score += plan.Enemy.BonusScore;
        BattleResult.WasParty = plan.IsDuringParty;
        (BattleResult.CoinPrev, BattleResult.PointPrev) = (Player.Coins, Player.ShoppingPoint);
        BattleResult.PointGain = BattleRewardCalculator.ShoppingPointsOf(master.GlobalSettings, BattleResult.IsVictory);
        if (BattleResult.IsVictory)
        {
            BattleResult.CoinBoostRate = plan.BoostPaymentMethods[1] > 0 ? master.GlobalSettings.CoinBoost / 100f : 0;
            BattleResult.CoinGain = BattleRewardCalculator.CoinsOf(
                master, plan.CardStep?.EnemyCoin ?? 0, plan.HouseLevel, BattleResult.RushCoin,
                plan.BoostPaymentMethods[1] > 0, BattleResult.WasParty);
        }
        BattleResult.CharaPopList = [.. stage.CharaList.Select(chara => chara.PopCount)];
        BattleResult.CharaExpPrev = [.. stage.CharaList.Select(chara => chara.Chara?.variant.Exp ?? 0)];
        BattleResult.CharaExpGain = [.. stage.CharaList.Select((chara, slot) => CanGainExp(chara.Chara) ? ExpOf(slot) : 0)];
        Player.LastBattleResult = BattleResult;
    }

    public IEnumerator<Wait?> CoReportResult()
    {
        if (hasStartFailed) ClearGains();
        if (!WebApiManager.Session.IsInPuzzle) yield break;
        var result = BattleResultRequest.ForMode(Mode);
        result.Fill(BattleResult);
        var (diamonds, houseLevel, note) = (Player.Diamonds, AppClient.AppSettings.mansionStatus.Level, new SentToPresentBoxNote());
        var call = WebApiManager.Post(result);
        yield return Wait.Until(() => call.IsDone);
        IsResultRefused = call is { StatusCode: WebApiStatus.PuzzleException, ErrorCode: 2 or 3 or 4 };
        if (call.StatusCode == WebApiStatus.OK)
        {
            BattleResult.UnshownPrizeMoney = Player.SubtractFromShown(
                coins: Math.Max(0, Player.Coins - BattleResult.CoinPrev - BattleResult.CoinGain),
                diamonds: Math.Max(0, Player.Diamonds - diamonds),
                shoppingPoint: Math.Max(0, Player.ShoppingPoint - BattleResult.PointPrev - BattleResult.PointGain));
            BattleResult.PresentBoxNote = $"{note}".Trim();
            BattleResult.RaisedHouseLevel = AppClient.AppSettings.mansionStatus.Level is var now && now > houseLevel ? now : null;
            ApplyReply(call.Response);
        }
        else ClearGains();
    }

    private void ClearGains() =>
        (BattleResult.CoinGain, BattleResult.PointGain, BattleResult.CharaExpGain) = (0, 0, new ulong[stage.CharaList.Length]);

    /// <summary>
    /// Records the battle as left, or a practice played to its end as won. Also tells the server, unless it has refused the result or hasn't opened
    /// the battle.
    /// </summary>
    public IEnumerator<Wait?> CoReportRetreat()
    {
        (BattleResult.IsVictory, BattleResult.IsRetire) = (stage.Practice.IsOver, !stage.Practice.IsOver);
        Player.LastBattleResult = BattleResult;
        if (IsResultRefused || !WebApiManager.Session.IsInPuzzle) yield break;
        var retire = WebApiManager.Post(BattleRetireRequest.ForMode(Mode));
        yield return Wait.Until(() => retire.IsDone);
    }

    private ulong ExpOf(int slot) => BattleRewardCalculator.ExpOfSlot(
        ResourceManager.Master.GlobalSettings, plan.CardStep?.EnemyExp ?? 0, slot,
        BattleResult.IsVictory ? null : BattleResult.RemainingEnemyHPRate, BattleResult.WasParty);

    /// <summary>Completes the battle's result with the server's reply, and updates the progress of the story.</summary>
    private void ApplyReply(BattleResultResponse reply)
    {
        var paid = (reply as ApiPuzzleResultScoreAttack.Response)?.every_reward_ids ?? [];
        BattleResult.Prizes =
        [
            .. paid.Select(static row => ResourceManager.RewardDatabase.GetManagementReward(row.reward_management_id))
                .OfType<RewardInfo>().Select(static reward => new BattlePrize(reward)),
            .. (reply.drop_info ?? []).Select(static drop => new BattlePrize(
                new() { RewardType = (RewardTypeId)drop.reward_type, MiscId = drop.misc_id, Num = drop.num }, drop.drop_lot_bonus)),
        ];
        BattleResult.IsAfterContestEnd = reply is ApiPuzzleResultScoreAttack.Response { is_over: true };
        BattleResult.NextCardAndMissionIds = reply.u_story_card_set is { } next ? [next.story_card_id, next.mission_id] : null;
        for (var slot = 0; slot < stage.CharaList.Length; slot++)
            if (stage.CharaList[slot].Chara is { } unit && CanGainExp(unit))
                BattleResult.CharaExpGain![slot] = unit.variant.Exp - BattleResult.CharaExpPrev![slot];
        // A victory on the top floor can reset all missions of a tower. Then only the reply says whether the floor's mission was completed.
        var floor = (reply as ApiPuzzleResultTower.Response)?.u_tower_card?.FirstOrDefault();
        BattleResult.IsMissionCleared = PostBattleStoryUpdater.UpdateCardAndMission(plan, BattleResult) || floor is { mission_clear_flag: true };
        BattleResult.FloorProgress = floor?.progress;
    }

    private bool CanGainExp(UnitInfo? unit) => unit is not null && plan.WasOwnedAtStart(unit.UnitId) && unit.variant.Level < unit.variant.MaxLevel;
}
