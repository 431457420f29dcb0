using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>
/// Everything that the server has said of one player. A snapshot replaces it all, later replies bring it up to date.
/// A new session begins with a new one, so that nothing of another player stays behind.
/// </summary>
public class PlayerState
{
    /// <summary>The deck of a new player.</summary>
    public static readonly DefaultUnitInfo DefaultUnit = new();

    private readonly TimeProvider clock;
    private readonly PlayerRecords records;

    public PlayerState(MasterDatabase master, TimeProvider clock)
    {
        this.clock = clock;
        records = new PlayerRecords(this);
        Progress = new PlayerProgress(master, records);
        player = new Player(this);
        characters = new Characters(this);
        mansionStatus = new MansionStatus(this);
        Guide = new GuideSteps(this);
    }

    /// <summary>The master data that the rows refer to.</summary>
    public MasterDatabase Master => Progress.Master;

    /// <summary>What follows from the rows for units, cards and missions.</summary>
    public PlayerProgress Progress { get; private set; }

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

    public HomeCounts Counts { get; } = new();

    public GuideSteps Guide { get; }

    /// <summary>The party on the roof, as the last reply told of it.</summary>
    public PartyInfo CurrentParty { get; set; } = new();

    /// <summary>Which help the player has seen.</summary>
    public virtual SpotTutorial SpotTutorial { get; } = new();

    /// <summary>The chosen story card and its mission.</summary>
    public virtual int[] CurrentStorycard { get; set; } = [1, 0];

    /// <summary>The floors of the mansion that are open, and once more the same.</summary>
    public virtual int[] FloorCount { get; set; } = [1, 1];

    /// <summary>The tables that have a first content, with the files that older releases kept them in.</summary>
    public IReadOnlyList<(appSettingBase Table, string File)> Tables =>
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

    /// <summary>Only to reckon with: nobody gains or loses an hour when summer time begins.</summary>
    internal DateTime Now => clock.GetUtcNow().UtcDateTime;

    /// <summary>The time by which cards come and go, in seconds.</summary>
    protected internal virtual long CardTime => clock.GetUtcNow().ToUnixTimeSeconds() + UnixTime.JapanSeconds;

    /// <summary>Goes on with new master data.</summary>
    public void SetMaster(MasterDatabase master)
    {
        Progress = new PlayerProgress(master, records, Progress.Units);
        Progress.Cards.SetupMissions();
    }

    /// <summary>Chooses a card, at the mission that the player has come to.</summary>
    public void SetCurrentStoryCard(StoryCardInfo card) => CurrentStorycard = [card.Id, Progress.Cards.GetCurrentMissionId(card)];

    /// <summary>Takes whatever a good reply says of the player. Progress on story cards is left to the pages that show it.</summary>
    /// <param name="reply">Any record; its fields are known by their names.</param>
    /// <param name="usual">How fields are taken that don't say it themselves.</param>
    public void Take(object reply, Taking usual = Taking.Update) => ReplySteps.Take(this, reply, usual);

    /// <summary>Takes a whole snapshot into every table.</summary>
    public void Load(PlayerSnapshot rows)
    {
        CurrentStorycard = rows.u_story_card_set is { } chosen ? [chosen.story_card_id, chosen.mission_id] : CurrentStorycard;
        CurrentParty = new PartyInfo();
        Take(rows, Taking.Whole);
        mansionStatus.Load(rows.u_player, rows.u_room);
        charaItemTable.Load(rows.u_chara_item, player.Units.GetAll());
        LoadMissions(rows);
        FloorCount[1] = FloorCount[0];
        Progress.Cards.SetupMissions();
    }

    /// <summary>Takes the profile, and with it how far the mansion has grown.</summary>
    public void LoadProfile(U_Player? u_player)
    {
        player.LoadPlayer(u_player);
        if (u_player is not null)
        {
            mansionStatus.SetExp(u_player.mansion_exp);
        }
    }

    /// <summary>Takes units and how far the player has raised them; of others the progress stays as it was.</summary>
    public void LoadPlayerUnits(U_Unit[]? u_unit, bool _add)
    {
        if (player.Units.Setup(u_unit, _add))
        {
            Guide.SetOnce(SpotTutorial.Id.BeginnersGuideUnits);
        }

        player.Units.Fixup(Master.CharacterDatabase);
        Array.ForEach(u_unit ?? [], Progress.Units.Set);
    }

    /// <summary>Takes the squares of bingo cards, with which their missions count on.</summary>
    public void LoadMissionProgress(U_BingCard[]? u_bingcard, bool _add) =>
        Follow(missionProgressTable.Load(u_bingcard, _add, Master.StoryCardDatabase));

    /// <inheritdoc cref="LoadMissionProgress(U_BingCard[], bool)"/>
    public void LoadMissionProgress(U_TowerCard[]? u_tower_card, bool _add) =>
        Follow(missionProgressTable.Load(u_tower_card, _add, Master.StoryCardDatabase));

    /// <summary>Forgets how far a loop of a tower has come.</summary>
    public void BeginAnew(StoryCardInfo tower, int loop)
    {
        missionProgressTable.RemoveData(tower.Id, loop);
        Progress.Cards.BeginAnew(tower);
    }

    private void Follow(MissionProgress[] appended)
    {
        foreach (var entry in appended)
        {
            Progress.Cards.Of(Master.StoryCardDatabase.AddMission(entry.MissionId)).param = entry.Param;
        }
    }

    /// <summary>Ordinary cards replace the table, bingo cards and towers follow them.</summary>
    private void LoadMissions(PlayerSnapshot rows)
    {
        missionProgressTable.Load(rows.u_story_card);
        missionProgressTable.Load(rows.u_bingcard, false, Master.StoryCardDatabase);
        missionProgressTable.Load(player.TowerCard.GetAll(), false, Master.StoryCardDatabase);
    }
}
