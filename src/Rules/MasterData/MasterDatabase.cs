using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

/// <summary>
/// All master data of the game. It holds nothing of any player, so that a server can share one among all of them.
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

    /// <summary>The date of the pictures and models that are there, as yyyyMMdd; older ones lack some things.</summary>
    public long BundleVersion { get; set; } = long.MaxValue;

    /// <summary>Whether every table is in its place.</summary>
    public bool IsReady { get; private set; }

    /// <summary>
    /// Sets all tables up at once: from the reply, and those that it lacks from the text of their name, if there is one.
    /// </summary>
    public void Setup(MasterReply reply, Func<string, string?>? textOf = null)
    {
        foreach (var table in MasterSetup.Tables(this).Concat(MasterSetup.Texts(this)))
        {
            if (table.Setup2?.Invoke(reply) != true && textOf?.Invoke(table.AssetName) is { } text)
            {
                table.Setup(text);
            }
        }

        Finish();
    }

    /// <summary>Links what the tables say of one another; to be called once all are set up.</summary>
    public void Finish()
    {
        CharacterDatabase.AssignSkills();
        IsReady = true;
    }
}
