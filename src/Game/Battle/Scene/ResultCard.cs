using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Tells how the battle went, until the player goes on.</summary>
public sealed class ResultCard : EngineBehaviour
{
    public Label? Title, Score, Chain, Coins;

    /// <summary>Shown for a victory and for a defeat.</summary>
    public Node? WonRoot, LostRoot;

    public bool IsDone { get; private set; }

    /// <param name="result">The record of the battle.</param>
    /// <param name="score">Without what the victory has added.</param>
    public void Show(BattleResultData result, ulong score)
    {
        Node.SetActive(true);
        RegisterButtons(Node);
        WonRoot?.SetActive(result.IsVictory);
        LostRoot?.SetActive(!result.IsVictory);
        Write(Title, result.IsVictory ? "だいしょうり！" : "ざんねん…");
        Write(Score, $"{score:n0}");
        Write(Chain, $"{result.MaxCombo}");
        Write(Coins, $"{result.CoinGain:n0}");
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        if (IsDone) return true;
        PlaySound(SoundId.SE_0010_OK);
        IsDone = true;
        return true;
    }

    private static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }
}
