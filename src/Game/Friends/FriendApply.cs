using Rokkaku.Game.Home;

namespace Rokkaku.Game.Friends;

/// <summary>A sign before the friends' page: whoever has a friend's number goes on there.</summary>
public sealed class FriendApply : PageBase
{
    private enum Way { Input, Search }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.FriendList) Selected = PageId.FriendList;
        else base.OnClicked(id);
    }

    protected override void Created()
    {
        Node.FindDeep(nameof(Way.Input))?.SetText("Label", AppText.Common("MenuFriendInput"));
        Node.FindDeep(nameof(Way.Search))?.SetText("Label", AppText.Common("MenuFriendSerch"));
        Bind<Way>(Node, _ => OnClicked(HomeScene.ButtonId.FriendList));
    }
}
