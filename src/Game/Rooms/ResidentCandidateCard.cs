using Rokkaku.Platform;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Game.Rooms;

/// <summary>A unit in the list from which the player chooses who lives in a room. A sign can say where it lives, or why it can't move in.</summary>
public sealed class ResidentCandidateCard : EngineBehaviour
{
    private const string RoommateSignPictureName = "ui_chip_red";

    private static readonly Colour TextColour = new(0.31f, 0.18f, 0.15f);

    /// <param name="home">Where the unit lives, as <see cref="UnitHomes.FindHomeStatus"/> says.</param>
    /// <param name="isBarred">Whether the unit can't be chosen, as <see cref="UnitHomes.IsBarred"/> says.</param>
    public void ShowHomeStatus(UnitHomes.HomeStatus home, bool isBarred) => ShowHomeStatus(home switch
    {
        UnitHomes.HomeStatus.Here => ("CharacterTagInCurrentRoom", "ui_chip_gold"),
        UnitHomes.HomeStatus.HereAsRoommate => ("CharacterTagInCurrentRoom2", RoommateSignPictureName),
        UnitHomes.HomeStatus.Elsewhere => ("CharacterTagInOtherRoom", "ui_chip"),
        UnitHomes.HomeStatus.ElsewhereShared => ("CharacterTagInOtherRoom2", "ui_chip"),
        _ => ("", ""),
    }, isBarred, home is UnitHomes.HomeStatus.Here or UnitHomes.HomeStatus.HereAsRoommate);

    /// <param name="sign">The key of the sign's text, and its picture. An empty text hides the sign.</param>
    /// <param name="isBarred">Whether the unit can't be chosen.</param>
    /// <param name="isHere">Whether the unit is chosen for the room that is being changed.</param>
    public void ShowHomeStatus((string Text, string Paper) sign, bool isBarred, bool isHere)
    {
        Node.ShowPart("Home", sign.Text != "");
        if (sign.Text != "")
        {
            Node.SetText("Home", AppText.Common(sign.Text));
            Node.FindDeep("Home")?.SetPicture("Paper", sign.Paper);
            Node.FindDeep("Home")?.GetInChildren<Label>(true)?.Colour = sign.Paper == RoommateSignPictureName ? Colour.White : TextColour;
        }
        Node.SetPicture("Chosen", sign.Paper == RoommateSignPictureName ? "window_light_pink" : "window_light_gold");
        Node.ShowPart("Chosen", isHere);
        Node.ShowPart("Away", isBarred);
        Node.FindDeep("Sign")?.Get<CanvasGroup>()?.Alpha = isBarred ? 0.4f : 1;
    }
}
