using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.MasterData;

/// <summary>The master data of this run and what its player has made of them. Until they stand, all tables are empty.</summary>
public partial class ResourceManager
{
    static ResourceManager() => Publish(new MasterDatabase(), null);

    public static MasterDatabase Master { get; private set; } = null!;

    public static PlayerProgress Progress { get; private set; } = null!;

    public static PlayerData PlayerData { get; private set; } = null!;

    /// <summary>The server's time, as far as the client knows it.</summary>
    public static Func<DateTime> CurrentDateTime { get; set; } = () => DateTime.Now;

    public static Random Random { get; set; } = Random.Shared;

    public static bool IsMasterDataReady => Master.IsReady;

    public static TextDatabase TextDatabase => Master.TextDatabase;

    public static CharacterDatabase CharacterDatabase => Master.CharacterDatabase;

    public static ShapeDatabase ShapeDatabase => Master.ShapeDatabase;

    public static BattleDatabase BattleDatabase => Master.BattleDatabase;

    public static StoryCardDatabase StoryCardDatabase => Master.StoryCardDatabase;

    public static ChallengeDatabase ChallengeDatabase => Master.ChallengeDatabase;

    public static ItemDatabase ItemDatabase => Master.ItemDatabase;

    public static ProductDatabase ProductDatabase => Master.ProductDatabase;

    public static GachaDatabase GachaDatabase => Master.GachaDatabase;

    public static RewardDatabase RewardDatabase => Master.RewardDatabase;

    public static MansionDatabase MansionDatabase => Master.MansionDatabase;

    public static RankingDatabase RankingDatabase => Master.RankingDatabase;

    public static ExploreDatabase ExploreDatabase => Master.ExploreDatabase;

    public static GlobalDatabase GlobalDatabase => Master.GlobalDatabase;

    /// <summary>Puts new master data in the place of the old, and forgets what the player had made of those.</summary>
    /// <param name="master">The new data.</param>
    /// <param name="records">The rows that are held for the player; none before there is one.</param>
    public static void Publish(MasterDatabase master, PlayerState? records)
    {
        Master = master;
        Progress = new PlayerProgress(master, records ?? new PlayerState(master, TimeProvider.System));
        PlayerData = new PlayerData(Progress, TimeProvider.System, Random);
    }
}
