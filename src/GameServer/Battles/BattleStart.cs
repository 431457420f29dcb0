using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Requests.Tutorial;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

/// <summary>Begins a battle: checks card, enemy and line-up, takes the price and remembers what was begun.</summary>
internal sealed class BattleStart(Call call, StartBody body, BattleMode mode)
{
    private const int LineUp = 6;

    private readonly MasterDatabase master = call.World.Master.Data;
    private readonly CardProgress progress = new(call.Player, call.World.Master.Data.StoryCardDatabase);

    public static Func<Call, StartBody, StartReply> Of(BattleMode mode) => (call, body) => new BattleStart(call, body, mode).Open();

    private StartReply Open()
    {
        var card = FindCard();
        var step = FindStep(card);
        CheckEnemy(card, step);
        CheckUnits(card);
        Pay(card);
        Remember(card, step);
        return new StartReply { party_open_flag = Counters.IsPartyOpen(call) };
    }

    private StoryCardInfo FindCard()
    {
        var id = mode switch
        {
            BattleMode.Bingo => body.bingcard_id,
            BattleMode.Chain or BattleMode.EventChain => body.chain_card_id,
            BattleMode.Tower => body.tower_card_id,
            _ => body.story_card_id,
        };
        return master.StoryCardDatabase.GetCardById(id) is { } card && CardProgress.ModeOf(card) == mode && progress.IsOpen(card, call.Now)
            ? card
            : throw BattleRefusal.Card(mode);
    }

    private MissionIndex FindStep(StoryCardInfo card)
    {
        var mission = mode switch
        {
            BattleMode.Tower => body.tower_card_mission_id,
            BattleMode.Standard or BattleMode.ScoreAttack => body.mission_id,
            _ => card.MissionIds?.FirstOrDefault()?.MissionId ?? 0,
        };
        var isOpen = mode switch
        {
            BattleMode.Tower => IsNextFloor(card, mission),
            BattleMode.Standard => progress.IsStepOpen(card, mission),
            _ => card.GetMissionMass(mission) >= 0,
        };
        return isOpen ? card.MissionIds![card.GetMissionMass(mission)] : throw BattleRefusal.Card(mode);
    }

    /// <summary>A tower is climbed floor by floor; one without loops is climbed once.</summary>
    private bool IsNextFloor(StoryCardInfo card, int mission) =>
        body.loop_count == progress.LoopOf(card)
        && (card.LoopLimit > 0 || body.loop_count == 1)
        && card.GetMissionMass(mission) == progress.LastBeaten(card) + 1;

    private void CheckEnemy(StoryCardInfo card, MissionIndex step)
    {
        var enemies = master.CharacterDatabase.GetEnemyList(card.CardMode);
        var isRight = master.CharacterDatabase.GetEnemyData(body.enemy_id) is not null
            && (step.EnemyId == body.enemy_id
                || (step.EnemyId == 0 && (enemies.Length == 0 || enemies.Any(enemy => enemy.EnemyId == body.enemy_id)))
                || (master.GlobalSettings.IsTutorialEnemy(body.enemy_id) && call.Player.Player.tutorial_progress < TutorialProgressRequest.Ended));
        if (!isRight)
            throw BattleRefusal.Card(mode);
    }

    private void CheckUnits(StoryCardInfo card)
    {
        var units = body.unit_id_list ?? [];
        if (units.Length != LineUp || units[0] == units[1] || !Owns(units[0]) || !Owns(units[1]) || !units.Skip(2).All(CanJoin))
            throw BattleRefusal.Card(mode);
        if (mode == BattleMode.Chain && !ChainProgress.CanFight(call.Player, card, units[0], units[1]))
            throw BattleRefusal.Card(mode);
    }

    private bool Owns(ulong unit) => call.Player.Units.Find(row => row.unit_id == unit) is not null;

    /// <summary>A place may stay empty, or be filled by helpers and by the enemy's own people.</summary>
    private bool CanJoin(ulong unit)
    {
        var enemy = master.CharacterDatabase.GetEnemyData(body.enemy_id)!;
        return unit == 0 || unit == enemy.VisualId1 || unit == enemy.VisualId2 || Owns(unit)
            || master.CharacterDatabase.GetUnitData(unit)?.CanJoinAsExtra == true;
    }

    private void Pay(StoryCardInfo card)
    {
        if (Stamina.Total(Stamina.Recovered(call)) < card.UseStamina)
            throw BattleRefusal.Stamina();
        if (!EventPoints.Has(call.Player, card.event_point_id, card.UsePointCount))
            throw BattleRefusal.EventPoints();
        Boosts.Pay(call, card.IsFreeBattle ? new int[Boosts.Count] : body.Boosts);
        Stamina.Add(call, -card.UseStamina);
        // The client merges event points here for towers only; an event chain takes them when the battle ends.
        if (mode == BattleMode.Tower)
            EventPoints.Spend(call.Player, card.event_point_id, card.UsePointCount);
    }

    private void Remember(StoryCardInfo card, MissionIndex step)
    {
        var battle = call.Player.Record<OpenBattle>(BattleEnd.Table);
        battle.is_open = true;
        battle.mode = mode;
        battle.card_id = card.Id;
        battle.mission_id = step.MissionId;
        battle.loop_count = body.loop_count;
        battle.enemy_id = body.enemy_id;
        battle.unit_ids = body.unit_id_list!;
        battle.is_coin_boosted = !card.IsFreeBattle && body.boost_type_2 > 0;
        battle.is_party = Counters.IsPartyOpen(call);
        battle.started = DateText.Write(call.Now);
        (call.Player.StoryCardSet.story_card_id, call.Player.StoryCardSet.mission_id) = (card.Id, step.MissionId);
    }
}
