using System.Globalization;
using Rokkaku.Game.Battle.Board;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A medal that shows how much attack power skills add at present to the groups that the player matches.</summary>
public sealed class AddedPowerSign : EngineBehaviour
{
    public PuzzleStage? Stage;
    public Node? Medal;
    public Label? Number;

    private ulong shownPower;

    protected override void LateUpdate()
    {
        if (Stage is not { } stage) return;
        // Hidden in the rush, as the button that skips it is in the same place.
        var power = stage.Rush.IsRushTime ? 0 : stage.Damage.GetAddedPower(false, stage.Fever.IsFollowUpTime);
        if (power == shownPower) return;
        shownPower = power;
        Number?.Text = "+" + power.ToString(CultureInfo.InvariantCulture);
        // Switching the medal off and on restarts its animation.
        Medal?.SetActive(false);
        Medal?.SetActive(power > 0);
    }
}
