using Rokkaku.GameServer.Requests;
using Rokkaku.Rules.Battle;

namespace Rokkaku.GameServer.Battles;

/// <summary>Begins a battle: checks the card, the enemy and the line-up, takes the price and stores what the battle is about.</summary>
internal sealed class BattleStart(Call call, BattleStartRequest body)
{
    private const int TeamSize = 6;

    private readonly MasterDatabase master = call.Server.Master.Data;
    private readonly StoredStoryProgress progress = new(call.Player, call.Server.Master.Data.StoryCardDatabase);
    private readonly BattleMode mode = body.Mode;

    public BattleStartRequest.Response Begin()
    {
        call.RefuseOldContent();
        var card = RequirePlayableCard();
        var step = RequireOpenStep(card);
        CheckEnemy(card, step);
        CheckUnits(card);
        TakePrice(card);
        StoreBattle(card, step);
        return new() { party_open_flag = CommonReplyValues.IsPartyOpen(call) };
    }

    private StoryCardInfo RequirePlayableCard() =>
        master.StoryCardDatabase.GetCardById(body.CardId) is { } card && card.BattleMode == mode && progress.IsOpen(card, call.JapanNow)
            ? card
            : throw BattleRefusals.CardNotPlayable(mode);

    private MissionIndex RequireOpenStep(StoryCardInfo card)
    {
        var mission = mode is BattleMode.Standard or BattleMode.ScoreAttack or BattleMode.Tower
            ? body.MissionId
            : card.MissionIds?.FirstOrDefault()?.MissionId ?? 0;
        var isOpen = mode switch
        {
            BattleMode.Tower => IsNextFloor(card, mission),
            BattleMode.Standard => progress.IsStepOpen(card, mission),
            _ => card.GetMissionMass(mission) >= 0,
        };
        return isOpen ? card.MissionIds![card.GetMissionMass(mission)] : throw BattleRefusals.CardNotPlayable(mode);
    }

    /// <summary>Whether a mission is the next floor of a tower. A tower with LoopLimit 0 can be climbed only once.</summary>
    private bool IsNextFloor(StoryCardInfo card, int mission) =>
        body.LoopCount == progress.LoopOf(card)
        && (card.LoopLimit > 0 || body.LoopCount == 1)
        && card.GetMissionMass(mission) == progress.FindLastBeatenIndex(card) + 1;

    private void CheckEnemy(StoryCardInfo card, MissionIndex step)
    {
        var enemies = master.CharacterDatabase.Enemies.GetEnemyList(card.CardMode);
        var isRight = master.CharacterDatabase.Enemies.GetEnemyData(body.enemy_id) is not null
            && (step.EnemyId == body.enemy_id
                || (step.EnemyId == 0 && (enemies.Length == 0 || enemies.Any(enemy => enemy.EnemyId == body.enemy_id)))
                || IsLesson(card));
        if (!isRight) throw BattleRefusals.CardNotPlayable(mode);
    }

    /// <summary>
    /// Whether this is a lesson of the tutorial. Victory in it needs hardly any damage, so it can only be fought on the first card, and only until
    /// the tutorial is over.
    /// </summary>
    private bool IsLesson(StoryCardInfo card) => card.Id == (int)StoryCardId.Default
        && master.GlobalSettings.IsTutorialEnemy(body.enemy_id) && call.Player.Player.tutorial_progress < TutorialEndpoints.FinishedStep;

    private void CheckUnits(StoryCardInfo card)
    {
        var units = body.unit_id_list;
        if (units.Length != TeamSize
            || master.CharacterDatabase.IsSameChara(units[0], master.CharacterDatabase.GetNameId(units[1]))
            || !Owns(units[0]) || !Owns(units[1]) || !units.Skip(2).All(CanBeTeammate))
            throw BattleRefusals.CardNotPlayable(mode);
        if (mode == BattleMode.Chain && !ChainProgress.CanPairFight(call.Player, card, units[0], units[1]))
            throw BattleRefusals.CardNotPlayable(mode);
        if (mode == BattleMode.Tower && !TowerProgress.CanPairFight(call.Player, card, body.LoopCount, units[0], units[1]))
            throw BattleRefusals.TowerPairNotAllowed();
    }

    private bool Owns(ulong unit) => call.Player.Units.Find(row => row.unit_id == unit) is not null;

    /// <summary>
    /// Whether a unit can fill one of the last four places of the line-up: one that the player owns, one that helps every player, or a villain of
    /// this battle. 0 leaves the place empty.
    /// </summary>
    private bool CanBeTeammate(ulong unit)
    {
        var enemy = master.CharacterDatabase.Enemies.GetEnemyData(body.enemy_id)!;
        return unit == 0 || unit == enemy.VisualId1 || unit == enemy.VisualId2 || Owns(unit)
            || master.CharacterDatabase.GetUnitData(unit)?.CanJoinAsExtra == true;
    }

    private void TakePrice(StoryCardInfo card)
    {
        if (Stamina.StoredTotal(Stamina.RecoverPlayer(call)) < card.UseStamina)
            throw BattleRefusals.TooLittleStamina(Stamina.GetTimeUntil(call, card.UseStamina));
        if (!EventPoints.Has(call.Player, card.event_point_id, card.UsePointCount))
            throw BattleRefusals.TooFewEventPoints(master.RewardDatabase.GetRewardName(RewardTypeId.EventPoint, (ulong)card.event_point_id));
        Boosts.TakePrices(call, card.IsFreeBattle ? new int[Boosts.Count] : body.BoostPaymentMethods);
        Stamina.Add(call, -card.UseStamina);
        // A tower takes its event points when the battle begins, an event chain when its result is reported.
        if (mode == BattleMode.Tower) EventPoints.Spend(call.Player, card.event_point_id, card.UsePointCount);
    }

    private void StoreBattle(StoryCardInfo card, MissionIndex step)
    {
        var battle = call.Player.GetSingleRow<OpenBattle>(FinishedBattle.OpenBattleTableName);
        battle.is_open = true;
        battle.mode = mode;
        battle.card_id = card.Id;
        battle.mission_id = step.MissionId;
        battle.loop_count = body.LoopCount;
        battle.enemy_id = body.enemy_id;
        battle.unit_ids = body.unit_id_list;
        battle.is_score_boosted = !card.IsFreeBattle && body.boost_type_1 > 0;
        battle.is_coin_boosted = !card.IsFreeBattle && body.boost_type_2 > 0;
        battle.is_party = CommonReplyValues.IsPartyOpen(call);
        battle.started = DateText.FormatDate(call.JapanNow);
        var enemy = master.CharacterDatabase.Enemies.GetEnemyData(body.enemy_id)!;
        (battle.health, battle.bonus_score) = (DamageNeededAgainst(enemy, card, step), enemy.BonusScore);
        battle.seconds = master.GlobalSettings.GetBattleSecondsAgainst(enemy);
        (call.Player.StoryCardSelection.story_card_id, call.Player.StoryCardSelection.mission_id) = (card.Id, step.MissionId);
    }

    /// <summary>Returns the damage that a victory needs; 0 for score attacks and bingo cards.</summary>
    private ulong DamageNeededAgainst(EnemyData enemy, StoryCardInfo card, MissionIndex step)
    {
        // Only the last lesson is reported as a battle. Its villain's life runs out by itself, so the victory needs hardly any damage.
        if (master.GlobalSettings.IsTutorialEnemy(body.enemy_id)) return 1;
        if (card.IsScoreAttack || card.IsBingoCard) return 0;
        // A random enemy, drawn for a step that has none of its own, fights at the level of the card.
        var level = step.EnemyId == 0 ? card.CardLevel : step.EnemyLevel;
        return master.CharacterDatabase.Enemies.GetEnemyHP(enemy, level, card, body.LoopCount);
    }
}
