using Rokkaku.Game.Battle.Scene;

namespace Rokkaku.Game.Home;

/// <summary>A button with the faces of a leader and a partner, which leads to where the player chooses them.</summary>
public sealed class UITeamButton : EngineBehaviour
{
    public Image? Leader, Sub;

    /// <summary>Whether the button always shows the pair that the player has chosen.</summary>
    public bool FollowsChoice;

    private ulong shownLeaderId, shownSubId;

    public void Show(ulong leaderId, ulong subId)
    {
        if ((shownLeaderId, shownSubId) == (leaderId, subId)) return;
        (shownLeaderId, shownSubId) = (leaderId, subId);
        Show(Leader, shownLeaderId);
        Show(Sub, shownSubId);
    }

    protected override void Update()
    {
        if (FollowsChoice) Show(AppClient.Player.LeaderCharaID, AppClient.Player.SubCharaID);
    }

    private static void Show(Image? face, ulong id)
    {
        var unit = ResourceManager.CharacterDatabase.GetUnitData(id);
        face?.IsOn = unit is not null;
        if (unit is not null) face?.ShowPictureIfFound(unit.CharaIconName);
    }
}
