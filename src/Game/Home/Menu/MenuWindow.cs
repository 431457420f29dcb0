using System.Numerics;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Platform.Objects;

namespace Rokkaku.Game.Home.Menu;

/// <summary>Six doors, each with somebody behind it, and how loud the game is. Two rooms are leaves of the window itself.</summary>
public sealed class MenuWindow : ModalWindow
{
    private const float TurnTime = 0.15f;

    /// <summary>The leaves. All but the first have a button Back.</summary>
    public Node? Main, Player, Setting;

    private Node? open;
    private bool isTurning;

    private enum Button { News, Friends, Me, Settings, Help, Other }

    private enum Leaf { Back }

    protected override bool HearsButtons => base.HearsButtons && !isTurning;

    protected override void Enter()
    {
        open = Main;
        Bind<Button>(Main, Press);
        foreach (var leaf in (Node?[])[Player, Setting]) Bind<Leaf>(leaf, _ => Turn(Main));
    }

    protected override void Back()
    {
        if (open == Main) base.Back();
        else if (!isTurning)
        {
            PlaySound(SoundId.SE_0030_Cancel);
            Turn(Main);
        }
    }

    private void Press(Button door)
    {
        switch (door)
        {
            case Button.News: HomeScene.OpenWebViewNewsTop(); break;
            case Button.Help: HomeScene.OpenWebViewHelp(); break;
            case Button.Me: Turn(Player); break;
            case Button.Settings: Turn(Setting); break;
            case Button.Friends: Leave(PageId.FriendList); break;
            case Button.Other: Leave(PageId.Other); break;
        }
    }

    private void Leave(PageId page)
    {
        HomeScene.Instance?.RegisterNextPage(page);
        Close();
    }

    private void Turn(Node? leaf)
    {
        if (leaf is not null && open is not null) StartRoutine(CoTurn(open, leaf));
    }

    /// <summary>Like the leaf of a book.</summary>
    private IEnumerator<Wait?> CoTurn(Node from, Node to)
    {
        isTurning = true;
        yield return StartRoutine(CoStretch(from, 1, 0));
        from.SetActive(false);
        from.LocalScale = Vector3.One;
        to.SetActive(true);
        open = to;
        yield return StartRoutine(CoStretch(to, 0, 1));
        isTurning = false;
    }

    private IEnumerator<Wait?> CoStretch(Node leaf, float from, float to)
    {
        for (float time = 0; time < TurnTime; time += World.RawDeltaTime)
        {
            leaf.LocalScale = new Vector3(float.Lerp(from, to, time / TurnTime), 1, 1);
            yield return null;
        }
        leaf.LocalScale = new Vector3(to, 1, 1);
    }
}
