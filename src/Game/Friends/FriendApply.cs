using Rokkaku.Game.Home;

namespace Rokkaku.Game.Friends;

/// <summary>A page whose two buttons, for entering a friend's number and for searching, both lead to the list of friends.</summary>
public sealed class FriendApply : PageBase
{
    private enum ButtonId { Input, Search }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.FriendList) Selected = PageId.FriendList;
        else base.OnClicked(id);
    }

    protected override void OnCreated()
    {
        Node.FindDeep(nameof(ButtonId.Input))?.SetText("Label", AppText.Common("MenuFriendInput"));
        Node.FindDeep(nameof(ButtonId.Search))?.SetText("Label", AppText.Common("MenuFriendSerch"));
        BindButtons<ButtonId>(Node, _ => OnClicked(HomeScene.ButtonId.FriendList));
        IsReady = true;
    }
}
