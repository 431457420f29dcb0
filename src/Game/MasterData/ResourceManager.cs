using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.State;

namespace Rokkaku.Game.MasterData;

/// <summary>Gives access to the master data, and to the state of the current player.</summary>
public sealed partial class ResourceManager
{
    private PlayerState playerState = new(new MasterDatabase(), TimeProvider.System);
    private PlayerData? playerData;

    public static MasterDatabase Master => Instance.playerState.Master;

    public static UnitAndStoryProgress UnitAndStoryProgress => Instance.playerState.Progress;

    public static PlayerData PlayerData => Instance.playerData ??= new PlayerData(Instance.playerState);

    public static Random Random => World.Current.Random;

    /// <summary>The texts of the game. They can be used before the master data is loaded.</summary>
    public static TextDatabase TextDatabase => Instance.isMasterDataReady ? Master.TextDatabase : Instance.texts;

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

    /// <summary>Switches to the given state of a player, along with the master data that it refers to.</summary>
    public static void SetPlayerState(PlayerState state)
    {
        Instance.playerState = state;
        Instance.playerData = null;
    }
}
