using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// The profile of a player as screens show and change it between the replies of the server, and the battle that comes
/// next.
/// </summary>
public sealed partial class PlayerData(PlayerProgress progress, TimeProvider clock, Random random)
{
    private MasterDatabase Master => progress.Master;

    public string Name { get; set; } = "";

    public ulong Exp { get; set; }

    public string Greetings { get; set; } = "";

    public int Like { get; set; }

    public int LikeGainCount => Like;

    public ulong BadgeId { get; set; }

    public ulong HighestScore { get; set; }

    public int TutorialProgress { get; set; }

    public bool TutorialGashadecideFlag { get; set; }

    /// <summary>As the server writes it.</summary>
    public string Birthday { get; set; } = "";

    public ulong FavoriteCharaID { get; set; }

    /// <summary>What the last battle left for the pages of its result.</summary>
    public BattleResultData? LastBattleResult { get; set; }

    public void SetBattleResult(BattleResultData? result) => LastBattleResult = result;
}
