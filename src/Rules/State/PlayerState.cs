using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.State;

/// <summary>
/// The state of one player. It is loaded from a snapshot of the server, and then updated with the server's replies.
/// A game that returns to the title begins with a new object.
/// </summary>
public class PlayerState
{
    /// <summary>The deck of a new player.</summary>
    public static readonly DefaultUnitInfo DefaultUnit = new();

    private readonly TimeProvider clock;
    private readonly PlayerStateAccess stateAccess;

    public PlayerState(MasterDatabase master, TimeProvider clock)
    {
        this.clock = clock;
        stateAccess = new PlayerStateAccess(this);
        Progress = new UnitAndStoryProgress(master, stateAccess);
        player = new Player(this);
        characters = new Characters(this);
        mansionStatus = new MansionStatus(this);
        BeginnersGuide = new GuideSteps(this);
    }

    /// <summary>The master data to which the player's rows refer.</summary>
    public MasterDatabase Master => Progress.Master;

    /// <summary>The progress on units, cards and missions, calculated from the rows.</summary>
    public UnitAndStoryProgress Progress { get; private set; }

    public Player player { get; }

    public Characters characters { get; }

    public MissionProgressTable missionProgressTable { get; } = new();

    public StoryCardEnemyTable storycardEnemyTable { get; } = new();

    public StoryCardScoreTable storycardScoreTable { get; } = new();

    public CharaItemTable charaItemTable { get; } = new();

    public CharaRoomTable charaRoomTable { get; } = new();

    public PrmRoomTable prmRoomTable { get; } = new();

    public MansionStatus mansionStatus { get; }

    public PresentBox presentBox { get; } = new();

    public UnclaimedRewardCounts UnclaimedRewardCounts { get; } = new();

    public GuideSteps BeginnersGuide { get; }

    /// <summary>The party on the roof, as in the last reply that mentioned it.</summary>
    public PartyInfo CurrentParty { get; set; } = new();

    public virtual SpotTutorial SpotTutorial { get; } = new();

    /// <summary>The ids of the chosen story card and of the mission chosen on it. Each is 0 if there is none.</summary>
    public virtual int[] CurrentStorycard { get; set; } = [1, 0];

    /// <summary>The number of floors of the mansion (index 0), and how many of them needn't be announced any more (index 1).</summary>
    public virtual int[] FloorCount { get; set; } = [1, 1];

    /// <summary>Tables that older releases stored in files, with the names of these files.</summary>
    public IReadOnlyList<(appSettingBase Table, string File)> TablesOnceInFiles =>
    [
        (player, "PlayerSettings.json"),
        (characters, "CharacterData.json"),
        (missionProgressTable, "MissionProgress.json"),
        (storycardScoreTable, "StoryCardScore.json"),
        (charaItemTable, "CharacterItems.json"),
        (charaRoomTable, "CharacterRooms.json"),
        (prmRoomTable, "PrmRooms.json"),
        (mansionStatus, "MansionRooms.json"),
    ];

    /// <summary>The present time in UTC, for measuring how much time has passed: it isn't affected by summer time.</summary>
    internal DateTime UtcNow => clock.GetUtcNow().UtcDateTime;

    /// <summary>The present time in Japan, in seconds since the beginning of 1970 there.</summary>
    protected internal virtual long JapanNowSeconds => clock.GetUtcNow().ToUnixTimeSeconds() + UnixTime.JapanOffset;

    /// <summary>Replaces the master data and calculates the progress again.</summary>
    public void SetMaster(MasterDatabase master)
    {
        Progress = new UnitAndStoryProgress(master, stateAccess, Progress.Units);
        Progress.Cards.SetupMissions();
    }

    /// <summary>Chooses a story card, with the mission that is to be played next on it.</summary>
    public void SetCurrentStoryCard(StoryCardInfo card) => CurrentStorycard = [card.Id, Progress.Cards.GetCurrentMissionId(card)];

    /// <summary>
    /// Updates the player's state with those fields of a successful reply that <see cref="ReplyFieldHandlers"/> handles. Doesn't change
    /// <see cref="missionProgressTable"/>, which is loaded separately.
    /// </summary>
    /// <param name="reply">A reply of any class. Its fields are recognized by their names.</param>
    /// <param name="usual">How fields without an <see cref="ApplyAsAttribute"/> change the state.</param>
    public void Apply(object reply, ApplyMode usual = ApplyMode.Update) => ReplyFieldHandlers.Apply(this, reply, usual);

    /// <summary>Stores the rows of a snapshot, and calculates the progress from them.</summary>
    public void Load(PlayerSnapshot rows)
    {
        CurrentStorycard = rows.u_story_card_set is { } chosen ? [chosen.story_card_id, chosen.mission_id] : CurrentStorycard;
        CurrentParty = new PartyInfo();
        Apply(rows, ApplyMode.Replace);
        mansionStatus.Load(rows.u_player, rows.u_room);
        charaItemTable.Load(rows.u_chara_item, player.Units.GetAll());
        LoadMissions(rows);
        FloorCount[1] = FloorCount[0];
        Progress.Cards.SetupMissions();
    }

    /// <summary>Stores the player's row of a reply, including money and the experience of the mansion.</summary>
    public void LoadProfile(U_Player? u_player)
    {
        player.LoadPlayer(u_player);
        if (u_player is not null) mansionStatus.SetExp(u_player.mansion_exp);
    }

    /// <summary>Stores units and how far the player has raised them. Units without a row keep their progress.</summary>
    public void LoadPlayerUnits(U_Unit[]? u_unit, bool _add)
    {
        if (player.Units.Setup(u_unit, _add)) BeginnersGuide.MarkStepOnce(SpotTutorial.Id.BeginnersGuideUnits);

        player.Units.Fixup(Master.CharacterDatabase);
        Array.ForEach(u_unit ?? [], Progress.Units.SetUnitFromRow);
    }

    /// <summary>Stores the progress on squares of bingo cards, and updates the counters of their missions in <see cref="Progress"/>.</summary>
    public void LoadMissionProgress(U_BingCard[]? u_bingcard, bool _add) =>
        UpdateMissionCounters(missionProgressTable.Load(u_bingcard, _add, Master.StoryCardDatabase));

    /// <summary>Stores the progress on floors of towers, and updates the counters of their missions in <see cref="Progress"/>.</summary>
    public void LoadMissionProgress(U_TowerCard[]? u_tower_card, bool _add) =>
        UpdateMissionCounters(missionProgressTable.Load(u_tower_card, _add, Master.StoryCardDatabase));

    /// <summary>Clears the progress on one climb of a tower.</summary>
    public void RestartTower(StoryCardInfo tower, int loop)
    {
        missionProgressTable.RemoveData(tower.Id, loop);
        Progress.Cards.RestartTower(tower);
    }

    private void UpdateMissionCounters(MissionProgress[] appended)
    {
        foreach (var entry in appended) Progress.Cards.GetProgress(Master.StoryCardDatabase.AddMission(entry.MissionId)).param = entry.Param;
    }

    /// <summary>Fills the table of missions. The ordinary cards come first, because loading them empties the table.</summary>
    private void LoadMissions(PlayerSnapshot rows)
    {
        missionProgressTable.Load(rows.u_story_card);
        missionProgressTable.Load(rows.u_bingcard, false, Master.StoryCardDatabase);
        missionProgressTable.Load(player.TowerCard.GetAll(), false, Master.StoryCardDatabase);
    }
}
