using Rokkaku.Platform;

namespace Rokkaku.Game.Home.Menu;

/// <summary>The menu: six buttons that look like lit rooms, and the volume sliders. The profile and the settings are other pages of it.</summary>
public sealed class MenuWindow : ModalWindow
{
    private const float HalfTurnTime = 0.15f, LightUpDelay = 0.12f, LightUpInterval = 0.05f;

    /// <summary>How much higher the sound of each button is as it lights up, in cents (hundredths of a semitone).</summary>
    private static readonly float[] ButtonPitchCents = [0, 200, 400, 700, 900, 1200];

    private static readonly Colour UnlitTint = new(0.45f, 0.42f, 0.5f, 1);

    /// <summary>The pages of the window. All but the first have a back button.</summary>
    public Node? Main, Player, Setting;

    private Node? openPage;

    private enum ButtonId { News, Friends, Me, Settings, Help, Other }

    private enum ButtonOnSubpage { Back }

    protected override void OnOpening()
    {
        openPage = Main;
        BindButtons<ButtonId>(Main, HandleButton);
        foreach (var leaf in (Node?[])[Player, Setting]) BindButtons<ButtonOnSubpage>(leaf, _ => TurnToPage(Main));
        StartRoutine(CoLightUpButtons());
    }

    /// <summary>Lights up the buttons, which look like rooms, one after the other.</summary>
    private IEnumerator<Wait?> CoLightUpButtons()
    {
        var rooms = Enum.GetNames<ButtonId>().Select(name => Main?.FindByPath(name)?.FindDeep("Picture")?.Get<Image>()).OfType<Image>().ToArray();
        foreach (var room in rooms) room.Tint = UnlitTint;
        yield return Wait.Seconds(LightUpDelay);
        foreach (var (step, room) in rooms.Index())
        {
            room.Tint = Colour.White;
            AudioManager.Instance.PlaySound(SoundId.SE_0195_TitleChara, false, ButtonPitchCents[step], 0);
            yield return Wait.Seconds(LightUpInterval);
        }
    }

    protected override void OnBackKey()
    {
        if (openPage == Main) base.OnBackKey();
        else
        {
            PlaySound(SoundId.SE_0030_Cancel);
            TurnToPage(Main);
        }
    }

    private void HandleButton(ButtonId door)
    {
        switch (door)
        {
            case ButtonId.News: WebPages.OpenWebViewNewsTop(); break;
            case ButtonId.Help: WebPages.OpenWebViewHelp(); break;
            case ButtonId.Me: TurnToPage(Player); break;
            case ButtonId.Settings: TurnToPage(Setting); break;
            case ButtonId.Friends: Leave(PageId.FriendList); break;
            case ButtonId.Other: Leave(PageId.Other); break;
        }
    }

    private void Leave(PageId page)
    {
        HomeScene.Instance?.Pages.RegisterNextPage(page);
        Close();
    }

    private void TurnToPage(Node? leaf)
    {
        if (leaf is not null && openPage is not null) StartBlockingRoutine(CoTurn(openPage, leaf));
    }

    /// <summary>Turns from one page to another, as if they were the two sides of a card.</summary>
    private IEnumerator<Wait?> CoTurn(Node from, Node to)
    {
        yield return StartRoutine(CoScalePageWidth(from, 1, 0));
        from.SetActive(false);
        from.LocalScale = Vector3.One;
        to.SetActive(true);
        openPage = to;
        yield return StartRoutine(CoScalePageWidth(to, 0, 1));
    }

    private IEnumerator<Wait?> CoScalePageWidth(Node leaf, float from, float to)
    {
        for (float time = 0; time < HalfTurnTime; time += World.RawDeltaTime)
        {
            leaf.LocalScale = new Vector3(float.Lerp(from, to, time / HalfTurnTime), 1, 1);
            yield return null;
        }
        leaf.LocalScale = new Vector3(to, 1, 1);
    }
}
