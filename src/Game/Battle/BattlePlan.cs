using Rokkaku.Game.StoryCards;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle;

/// <summary>
/// A battle as it was settled before it began: whoever starts one makes its plan, and it goes with the scene. Stage and
/// result read nothing else, so no reply that comes in meanwhile can change a battle in play.
/// </summary>
public sealed record BattlePlan
{
    public StoryCardInfo? Card { get; init; }

    /// <summary>The step of the card, with what its enemy is worth.</summary>
    public MissionIndex? Step { get; init; }

    public EnemyData Enemy { get; init; } = new();

    public int Level { get; init; }

    /// <summary>What the player reads, before and after; without one it is the real level.</summary>
    public int ShownLevel { get => field == 0 ? Level : field; init; }

    /// <summary>Leader, sub, then the others; a place that nobody takes is 0.</summary>
    public ulong[] UnitIds { get; init; } = [];

    /// <summary>The same six with what the player has made of them.</summary>
    public BattleMember?[] Team { get; private init; } = [];

    public BattlePower Power { get; init; }

    /// <summary>A larger house makes more coins of the same battle.</summary>
    public int HouseLevel { get; init; }

    /// <summary>For score, coins, time and the leader's skill.</summary>
    public int[] Boosts { get; init; } = [0, 0, 0, 0];

    /// <summary>Towers have decks of their own.</summary>
    public int DeckId { get; init; }

    public StickerInfo[] Stickers { get; init; } = [];

    /// <summary>The score to beat.</summary>
    public ulong HighScore { get; init; }

    /// <summary>How far its card had come when it began.</summary>
    public StoryMark? Before { get; init; }

    /// <summary>How often a tower has been begun, this time included.</summary>
    public int Loop { get; init; } = 1;

    /// <summary>A party on the roof makes it worth more; the server says so when it begins.</summary>
    public bool IsParty { get; init; }

    public MissionInfo? Mission => Step is { } step ? ResourceManager.StoryCardDatabase.GetMission(step.MissionId) : null;

    /// <summary>Which step of its card it is, counted from 0.</summary>
    public int StepPlace => Math.Max(0, Card?.GetMissionMass(Step?.MissionId ?? 0) ?? 0);

    /// <summary>Has music of its own, and is announced.</summary>
    public bool IsBoss => Card is { IsBingoCard: false } card
        && (Enemy.EnemyDifficultyType == EEnemyDifficulty.Special || (Step is { } step && step.MissionId == card.LastMissionId));

    /// <summary>The present step of a card with the player's deck; four more are drawn to join it.</summary>
    /// <param name="card">The card.</param>
    /// <param name="enemy">For cards on which the player chooses.</param>
    /// <param name="step">Another step than the present one.</param>
    public static BattlePlan Of(StoryCardInfo card, EnemyData? enemy = null, MissionIndex? step = null)
    {
        step ??= ResourceManager.StoryCardDatabase.GetMissionIndex(card, card.progress.mission_idx);
        enemy ??= ResourceManager.CharacterDatabase.Enemies.GetEnemyData(step?.EnemyId ?? 0) ?? new();
        var deck = AppClient.Player.DeckFor(card);
        var extras = new ExtraCharacters(ResourceManager.CharacterDatabase, GameSettingsManager.Instance.BanSupportCharaList, ResourceManager.Random);
        var team = extras.Join(deck.leader_unit_id, deck.sub_unit_id, enemy.EnemyId, ResourceManager.Progress.Records);
        return new BattlePlan
        {
            Card = card,
            Step = step,
            Enemy = enemy,
            Level = step?.EnemyLevel ?? 1,
            Boosts = [0, 0, 0, 0],
            DeckId = deck.deck_id,
        }.WithTeam(team);
    }

    /// <summary>Whether somebody of the team belonged to the player when it began. Whoever is won by it was only a helper.</summary>
    public bool Owns(ulong unitId) => Array.Exists(Team, member => member is { IsOwned: true } && member.Unit.UnitId == unitId);

    /// <summary>What asks the server for this battle.</summary>
    public PuzzleStart MakeStart()
    {
        var start = PuzzleStart.Of(Card ?? new(), Step?.MissionId ?? 0, Loop);
        start.enemy_id = Enemy.EnemyId;
        (start.boost_type_1, start.boost_type_2, start.boost_type_3, start.boost_type_4) = (Boosts[0], Boosts[1], Boosts[2], Boosts[3]);
        start.team_power = (int)Math.Min(int.MaxValue, Power.With(0));
        start.unit_id_list = UnitIds;
        return start;
    }

    /// <summary>For a battle that nobody has prepared.</summary>
    public static BattlePlan ForDevelopers()
    {
        const ulong usualEnemy = 30350000;
        const int usualLevel = 10;
        var (characters, cards) = (ResourceManager.CharacterDatabase, ResourceManager.StoryCardDatabase);
        var chosen = characters.Enemies.GetEnemyData(AppClient.AppOptions.EnemyOverrideID);
        var card = cards.GetCurrentCard() ?? Array.Find(cards.GetCardAll(), first => first.IsPermanent) ?? new();
        return Of(card, enemy: chosen ?? characters.Enemies.GetEnemyData(usualEnemy)) with { Level = chosen?.LevelMin ?? usualLevel };
    }

    /// <summary>Settles who plays, and with them everything that their deck, card and boosts bring.</summary>
    public BattlePlan WithTeam(ulong[] unitIds) => (this with
    {
        UnitIds = [.. unitIds],
        Team = [.. unitIds.Select(unit => BattleMember.Of(unit, Card?.Id ?? 0))],
        Power = BattlePower.Of(
            ResourceManager.Progress, [.. unitIds.Select(ResourceManager.CharacterDatabase.GetUnitData)],
            Card?.Id ?? 0, Boosts[0] > 0),
        HouseLevel = ResourceManager.Progress.Records.GetMansionLevel(),
        Stickers = [.. AppClient.Player.StickerSets(Card?.IsTowerCard == true).FindAll(DeckId)
            .Select(row => ResourceManager.ItemDatabase.GetSticker(row.sticker_id)).OfType<StickerInfo>()],
        Loop = Card is { IsTowerCard: true } ? Math.Max(1, ResourceManager.Progress.Records.GetPlayerTowerCardLoopCount(Card.Id)) : 1,
    }).Marked();

    /// <summary>The server has let it begin. Since the plan was made another contest may have begun, in which nobody has a score.</summary>
    public BattlePlan Begin(bool isParty) => Marked() with { IsParty = isParty };

    private BattlePlan Marked() => Card is null ? this : this with { HighScore = Card.HighestScore, Before = new StoryMark(Card) };
}
