using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

/// <summary>
/// The master data of the game. The server shares one object among all players. In the client, <see cref="ChallengeDatabase"/> and
/// <see cref="GachaDatabase"/> also hold the player's progress.
/// </summary>
public sealed class MasterDatabase
{
    public MasterDatabase(TextDatabase? texts = null)
    {
        TextDatabase = texts ?? new TextDatabase();
        CharacterDatabase = new CharacterDatabase(this);
        StoryCardDatabase = new StoryCardDatabase(this);
        ItemDatabase = new ItemDatabase(this);
        RewardDatabase = new RewardDatabase(this);
    }

    public TextDatabase TextDatabase { get; }

    public CharacterDatabase CharacterDatabase { get; }

    public ShapeDatabase ShapeDatabase { get; } = new();

    public BattleDatabase BattleDatabase { get; } = new();

    public StoryCardDatabase StoryCardDatabase { get; }

    public ChallengeDatabase ChallengeDatabase { get; } = new();

    public ItemDatabase ItemDatabase { get; }

    public ProductDatabase ProductDatabase { get; } = new();

    public GachaDatabase GachaDatabase { get; } = new();

    public RewardDatabase RewardDatabase { get; }

    public MansionDatabase MansionDatabase { get; } = new();

    public RankingDatabase RankingDatabase { get; } = new();

    public ExploreDatabase ExploreDatabase { get; } = new();

    public GlobalDatabase GlobalDatabase { get; } = new();

    public GlobalSettings GlobalSettings => GlobalDatabase.GetGlobalSettings();

    /// <summary>The server's asset bundle version, as a date (yyyyMMdd). Badges and some texts need a minimum version, met by default.</summary>
    public long AssetBundleVersion { get; set; } = long.MaxValue;

    /// <summary>Whether the tables have been set up.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Sets up the tables of <see cref="MasterTableList"/> from the reply, or else from what <paramref name="textOf"/> returns.</summary>
    public void FillTables(MasterReply reply, Func<string, string?>? textOf = null)
    {
        foreach (var table in MasterTableList.ListSentTables(this).Concat(MasterTableList.ListTextFileTables(this)))
        {
            if (table.Setup2?.Invoke(reply) != true && textOf?.Invoke(table.AssetName) is { } text) table.Setup(text);
        }

        FinishSetup();
    }

    /// <summary>Links units to their skills, and marks the data as ready. Must be called once all tables are set up.</summary>
    public void FinishSetup()
    {
        CharacterDatabase.AssignSkills();
        IsReady = true;
    }
}
