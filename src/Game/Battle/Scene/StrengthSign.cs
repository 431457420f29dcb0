using System.Globalization;
using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A medal tells by how much every blow is stronger at present.</summary>
public sealed class StrengthSign : EngineBehaviour
{
    public PuzzleStage? Stage;
    public Node? Medal;
    public Label? Number;

    private ulong shown;

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        // In the rush the button that ends it stands there.
        var power = stage.Rush.IsRushTime ? 0 : stage.Score.BuffOf(false, stage.Fever.IsFollowUpTime);
        if (power == shown) return;
        shown = power;
        Number?.Text = "+" + power.ToString(CultureInfo.InvariantCulture);
        // It jumps each time.
        Medal?.SetActive(false);
        Medal?.SetActive(power > 0);
    }
}
