using Rokkaku.GameServer.Rankings;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;

namespace Rokkaku.GameServer.Battles;

/// <summary>The end of a battle. It is checked against what was stored when the battle began, and pays only once.</summary>
internal sealed class FinishedBattle
{
    public const string OpenBattleTableName = "open_battle";

    private FinishedBattle(Call call, OpenBattle battle, BattleResultRequest result)
    {
        Call = call;
        Battle = battle;
        ResultRequest = result;
        ResultData = result.ToResultData(battle.unit_ids);
        // Calculated here and not taken from the client, because these coins are paid and missions count them.
        ResultData.RushCoin = BattleRewardCalculator.RushCoinsOf(Master.BattleDatabase.GetScoreConfig(), ResultData.ChainInfo, ResultData.ShapeInfo);
        Card = Master.StoryCardDatabase.GetCardById(battle.card_id) ?? throw BattleRefusals.ImpossibleResult();
        CardStep = Array.Find(Card.MissionIds ?? [], step => step.MissionId == battle.mission_id) ?? throw BattleRefusals.ImpossibleResult();
    }

    public Call Call { get; }

    public OpenBattle Battle { get; }

    public BattleResultRequest ResultRequest { get; }

    public BattleResultData ResultData { get; }

    public StoryCardInfo Card { get; }

    public MissionIndex CardStep { get; }

    public MasterDatabase Master => Call.Server.Master.Data;

    public PlayerRows Player => Call.Player;

    public DateTime StartTime => DateText.ParseOrDefault(Battle.started) is var began && began < Call.JapanNow ? began : Call.JapanNow;

    public ulong LeaderUnitId => Battle.unit_ids[0];

    public ulong SubUnitId => Battle.unit_ids[1];

    /// <summary>Ends a battle: checks the result, lets its mode update the card's progress, then gives the rewards that all modes share.</summary>
    public static TReply Settle<TReply>(Call call, BattleMode mode, BattleResultRequest result, Action<FinishedBattle, TReply> advance)
        where TReply : BattleResultResponse, new()
    {
        var end = new FinishedBattle(call, CloseOpenBattle(call, mode), result);
        end.CheckResult();
        var reply = new TReply();
        // Calculated first, because the prizes of a card can raise the level of the house, and the client counts with the level before the battle.
        var coins = end.CoinsWon();
        advance(end, reply);
        end.Award(reply, coins);
        return reply;
    }

    public U_Unit GetUnitRowOrEmpty(ulong unit) => Player.Units.Find(row => row.unit_id == unit) ?? new U_Unit { unit_id = unit };

    public static OpenBattle CloseOpenBattle(Call call, BattleMode mode)
    {
        var battle = call.Player.GetSingleRow<OpenBattle>(OpenBattleTableName);
        var begun = battle.mode == BattleMode.EventChain ? BattleMode.Chain : battle.mode;
        if (!battle.is_open || begun != mode) throw BattleRefusals.BattleAlreadyOver();
        battle.is_open = false;
        return battle;
    }

    private void CheckResult()
    {
        var isWhole = ResultRequest is not ApiPuzzleResultScoreAttack attack || attack.ex_str == attack.DigestOf(Battle.unit_ids);
        // A practice battle has no result to report.
        if (Card.IsFreeBattle || !isWhole || !CreateResultChecker().IsPossible(ResultRequest)) throw BattleRefusals.ImpossibleResult();
    }

    private ResultChecker CreateResultChecker()
    {
        var (characters, raised) = (Master.CharacterDatabase, new PlayerUnitsProgress(Master.CharacterDatabase));
        foreach (var unit in Player.Units.All) raised.SetUnitFromRow(unit);
        var team = Battle.unit_ids.Select(characters.GetUnitData).ToArray();
        var power = TeamPower.Calculate(Master, raised, Player.Player.mansion_level, team, Card.Id, Battle.is_score_boosted).GetHitPower(0);
        var rules = characters.Enemies.GetEnemyRuleSet(characters.Enemies.GetEnemyData(Battle.enemy_id)?.RuleSetId ?? 0);
        return new ResultChecker(
            (Call.JapanNow - DateText.ParseOrDefault(Battle.started)).TotalSeconds, power, Battle.health, Battle.bonus_score, Battle.seconds,
            rules?.MaxDamageFactor ?? 1);
    }

    private void Award(BattleResultResponse reply, int coins)
    {
        GiveExpToUnits();
        Rewards.AddDirectly(Call, RewardTypeId.Point, 0, BattleRewardCalculator.ShoppingPointsOf(Master.GlobalSettings, ResultRequest.IsVictory));
        Rewards.AddDirectly(Call, RewardTypeId.Coin, 0, coins);
        Player.Player.highest_score = Math.Max(Player.Player.highest_score, ResultRequest.score);
        if (Battle.mode == BattleMode.EventChain) EventPoints.Spend(Player, Card.event_point_id, Card.UsePointCount);
        BattleChallengeUpdater.CountBattle(this, coins);
        if (ResultRequest.IsVictory || Card.IsScoreAttack) PairRanking.CountBattle(this);
        reply.drop_info = Drops.GiveItems(this);
    }

    private int CoinsWon()
    {
        if (!ResultRequest.IsVictory) return 0;
        return BattleRewardCalculator.CoinsOf(
            Master, CardStep.EnemyCoin, Player.Player.mansion_level, ResultData.RushCoin, Battle.is_coin_boosted, Battle.is_party);
    }

    private void GiveExpToUnits()
    {
        float? lostShare = ResultRequest.IsVictory ? null : ResultRequest.reduce_hp / 100f;
        // The enemy's own characters can fill free places of the line-up, so a unit may stand in it several times. It gets experience only once.
        foreach (var (unit, slot) in Battle.unit_ids.Select((unit, slot) => (unit, slot)).DistinctBy(place => place.unit))
        {
            var exp = BattleRewardCalculator.ExpOfSlot(Master.GlobalSettings, CardStep.EnemyExp, slot, lostShare, Battle.is_party);
            if (exp > 0 && Player.Units.FindToChange(row => row.unit_id == unit) is { } row) UnitRows.AddExp(Call, row, exp);
        }
    }
}
