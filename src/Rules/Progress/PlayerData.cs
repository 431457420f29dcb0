using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Rules.Progress;

/// <summary>
/// The profile of a player as screens show and change it between the replies of the server. It keeps nothing of that
/// itself, but reads and writes the player's rows.
/// </summary>
public sealed partial class PlayerData(MasterDatabase master, Player player, TimeProvider clock)
{
    public string Name { get => player.Name ?? ""; set => player.Name = value; }

    public ulong Exp { get => player.Exp; set => player.Exp = value; }

    public string Greetings { get => player.Greetings ?? ""; set => player.Greetings = value; }

    public int Like { get => player.Like; set => player.Like = value; }

    public int LikeGainCount => Like;

    public ulong BadgeId { get => player.BadgeId; set => player.BadgeId = value; }

    public ulong HighestScore { get => player.HighestScore; set => player.HighestScore = value; }

    public int TutorialProgress { get => player.TutorialProgress; set => player.TutorialProgress = value; }

    public bool TutorialGashadecideFlag { get => player.TutorialGashadecideFlag; set => player.TutorialGashadecideFlag = value; }

    /// <summary>As the server writes it.</summary>
    public string Birthday { get => player.Birthday ?? ""; set => player.Birthday = value; }

    public ulong FavoriteCharaID { get => player.FavoriteCharaID; set => player.FavoriteCharaID = value; }

    /// <summary>What the last battle left for the pages of its result.</summary>
    public BattleResultData? LastBattleResult { get; set; }

    public void SetBattleResult(BattleResultData? result) => LastBattleResult = result;
}
