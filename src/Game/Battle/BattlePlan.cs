using Rokkaku.Game.StoryCards;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle;

/// <summary>
/// What is decided about a battle before it begins. Stage and result take it from this plan, so that a reply of the server doesn't change a
/// running battle.
/// </summary>
public sealed record BattlePlan
{
    public StoryCardInfo? Card { get; init; }

    public MissionIndex? CardStep { get; init; }

    public EnemyData Enemy { get; init; } = new();

    public int EnemyLevel { get; init; }

    /// <summary>The enemy's level as the player sees it. By default it is <see cref="EnemyLevel"/>.</summary>
    public int ShownEnemyLevel { get => field == 0 ? EnemyLevel : field; init; }

    /// <summary>The team: leader, partner, and the four helpers. An empty place is 0.</summary>
    public ulong[] UnitIds { get; init; } = [];

    /// <summary>The characters of <see cref="UnitIds"/>. An empty place is null.</summary>
    public BattleMember?[] Team { get; private init; } = [];

    public TeamPower Power { get; init; }

    /// <summary>The level of the player's house, which raises the coins for a victory.</summary>
    public int HouseLevel { get; init; }

    /// <summary>How the boosts for power, coins, time and the leader's skill are paid, as <c>BoostPaymentMethod</c>. 0 for an unused boost.</summary>
    public int[] BoostPaymentMethods { get; init; } = [0, 0, 0, 0];

    /// <summary>The number of the deck. Decks for towers are numbered separately.</summary>
    public int DeckId { get; init; }

    public StickerInfo[] Stickers { get; init; } = [];

    /// <summary>The player's highest score in the card's current contest. It is 0 if the card isn't a score attack.</summary>
    public ulong HighScore { get; init; }

    /// <summary>The progress of the card before the battle.</summary>
    public StoryCardSnapshot? CardBefore { get; init; }

    /// <summary>The number of the player's climb up the tower, counted from 1. It is 1 for cards that aren't towers.</summary>
    public int Loop { get; init; } = 1;

    /// <summary>Whether there is a party on the roof, which raises coins and experience. The server tells this when the battle begins.</summary>
    public bool IsDuringParty { get; init; }

    public MissionInfo? Mission => CardStep is { } step ? ResourceManager.StoryCardDatabase.GetMission(step.MissionId) : null;

    /// <summary>The index of the step on its card, starting at 0.</summary>
    public int StepIndex => Math.Max(0, Card?.GetMissionMass(CardStep?.MissionId ?? 0) ?? 0);

    /// <summary>Whether the enemy is a boss: a special one, or the last on its card. Bingo cards have none.</summary>
    public bool IsBoss => Card is { IsBingoCard: false } card
        && (Enemy.EnemyDifficultyType == EEnemyDifficulty.Special || (CardStep is { } step && step.MissionId == card.LastMissionId));

    /// <summary>Creates the plan for the current step of a card. Random helpers join the leader and the partner.</summary>
    /// <param name="card">The story card.</param>
    /// <param name="enemy">The enemy, if it isn't the one that belongs to the step.</param>
    /// <param name="step">The step, if it isn't the current one.</param>
    public static BattlePlan ForCard(StoryCardInfo card, EnemyData? enemy = null, MissionIndex? step = null)
    {
        step ??= ResourceManager.StoryCardDatabase.GetMissionIndex(card, card.progress.mission_idx);
        enemy ??= ResourceManager.CharacterDatabase.Enemies.GetEnemyData(step?.EnemyId ?? 0) ?? new();
        var deck = AppClient.Player.DeckFor(card);
        var teammatePicker = new RandomTeammatePicker(ResourceManager.CharacterDatabase, GameSettingsManager.Instance.BanSupportCharaList,
            ResourceManager.Random);
        var team = teammatePicker.PickTeam(deck.leader_unit_id, deck.sub_unit_id, enemy.EnemyId, ResourceManager.UnitAndStoryProgress.StateAccess);
        return new BattlePlan
        {
            Card = card,
            CardStep = step,
            Enemy = enemy,
            EnemyLevel = step?.EnemyLevel ?? 1,
            BoostPaymentMethods = [0, 0, 0, 0],
            DeckId = deck.deck_id,
        }.WithTeam(team);
    }

    /// <summary>Returns whether a unit of the team already belonged to the player when the battle was planned.</summary>
    public bool WasOwnedAtStart(ulong unitId) => Array.Exists(Team, member => member is { IsOwned: true } && member.Unit.UnitId == unitId);

    /// <summary>Creates the request that asks the server to start this battle.</summary>
    public BattleStartRequest MakeStartRequest()
    {
        var start = BattleStartRequest.ForCard(Card ?? new(), CardStep?.MissionId ?? 0, Loop);
        start.enemy_id = Enemy.EnemyId;
        (start.boost_type_1, start.boost_type_2, start.boost_type_3, start.boost_type_4) =
            (BoostPaymentMethods[0], BoostPaymentMethods[1], BoostPaymentMethods[2], BoostPaymentMethods[3]);
        start.team_power = (int)Math.Min(int.MaxValue, Power.GetHitPower(0));
        start.unit_id_list = UnitIds;
        return start;
    }

    /// <summary>Creates a plan for a battle that a developer starts directly, without the page that prepares it.</summary>
    public static BattlePlan ForDevelopers()
    {
        const ulong defaultEnemyId = 30350000;
        const int defaultEnemyLevel = 10;
        var (characters, cards) = (ResourceManager.CharacterDatabase, ResourceManager.StoryCardDatabase);
        var chosen = characters.Enemies.GetEnemyData(AppClient.AppOptions.EnemyOverrideID);
        var card = cards.GetCurrentCard() ?? Array.Find(cards.GetCardAll(), first => first.IsPermanent) ?? new();
        return ForCard(card, enemy: chosen ?? characters.Enemies.GetEnemyData(defaultEnemyId)) with { EnemyLevel = chosen?.LevelMin ?? defaultEnemyLevel };
    }

    /// <summary>Returns a plan for this team. Reads its power, the deck's stickers and the player's progress again.</summary>
    public BattlePlan WithTeam(ulong[] unitIds) => (this with
    {
        UnitIds = [.. unitIds],
        Team = [.. unitIds.Select(unit => BattleMember.FromUnit(unit, Card?.Id ?? 0))],
        Power = TeamPower.Calculate(
            ResourceManager.UnitAndStoryProgress, [.. unitIds.Select(ResourceManager.CharacterDatabase.GetUnitData)],
            Card?.Id ?? 0, BoostPaymentMethods[0] > 0),
        HouseLevel = ResourceManager.UnitAndStoryProgress.StateAccess.GetMansionLevel(),
        Stickers = [.. AppClient.Player.StickerSets(Card?.IsTowerCard == true).FindAll(DeckId)
            .Select(row => ResourceManager.ItemDatabase.GetSticker(row.sticker_id)).OfType<StickerInfo>()],
        Loop = Card is { IsTowerCard: true } ? Math.Max(1, ResourceManager.UnitAndStoryProgress.StateAccess.GetPlayerTowerCardLoopCount(Card.Id)) : 1,
    }).WithCardProgress();

    /// <summary>
    /// Returns the plan for the start of the battle. The high score and the card's progress are read again, because another contest may have
    /// begun since the plan was made.
    /// </summary>
    public BattlePlan CreateRefreshedCopy(bool isParty) => WithCardProgress() with { IsDuringParty = isParty };

    private BattlePlan WithCardProgress() =>
        Card is null ? this : this with { HighScore = Card.HighestScore, CardBefore = new StoryCardSnapshot(Card) };
}
