using System.Globalization;
using System.Reflection;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Title;

/// <summary>The picture of the title screen, with its buttons.</summary>
public sealed class TitleMenu : EngineBehaviour
{
    private const string DefaultBG = "DefaultBG";
    private const float AnimDoneProgress = 0.7f;

    /// <summary>The parent of the title's picture.</summary>
    public Node? BGRoot;

    /// <summary>The parent of the buttons at the upper edge.</summary>
    public Node? TopButtonsRoot;

    public Node? LoadingRoot;
    public Label? VerText, TimeText;
    public Animator? Anim;

    private Node? BGAsset;
    private readonly IntervalTimer clockTimer = new();
    private bool isStartPending;

    public enum ButtonId { Start, TakeOver, Contact, Cache }

    /// <summary>The button that was pressed. No button reacts until the title scene has set this to null again.</summary>
    public ButtonId? ChosenButton { get; set; }

    protected override bool AcceptsButtons => ChosenButton is null;

    /// <summary>Whether the menu has appeared far enough for the start button to work.</summary>
    public bool IsAnimDone => Anim is null || Anim.GetNormalizedTime() >= AnimDoneProgress;

    /// <summary>Loads the picture of this name, or else the default one, and plays the opening animation.</summary>
    public IEnumerator<Wait?> CoLoadBG(string? asset)
    {
        BGAsset?.Destroy();
        foreach (var name in (string?[])[asset, DefaultBG])
        {
            var load = ResourceManager.LoadAssetAsync<Template>("Title_" + name)!;
            yield return Wait.Until(() => load.IsDone);
            BGAsset = InstantiateTemplate(load.GetAsset<Template>(), BGRoot);
            if (BGAsset is not null) break;
        }
        PreloadPictures(BGAsset, includeInactive: true);
        Anim?.Play("in");
        BGAsset?.Get<Animator>()?.Play("in");
    }

    /// <summary>Skips this many seconds at the start of the opening animation.</summary>
    public void SkipStartOfOpening(float seconds)
    {
        Anim?.Advance(seconds);
        BGAsset?.Get<Animator>()?.Advance(seconds);
    }

    public void ShowLoading(bool set) => LoadingRoot?.SetActive(set);

    protected override void OnCreated()
    {
        BindButtons<ButtonId>(Node, HandleButton);
        ShowLoading(false);
        VerText?.Text = "v" + (Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "");
    }

    private void HandleButton(ButtonId button)
    {
        // If the player presses Start before the menu has appeared, Update deals with it later.
        if (button != ButtonId.Start || IsAnimDone) ChosenButton = button;
        else isStartPending = true;
    }

    protected override void Update()
    {
        if (isStartPending && IsAnimDone) (isStartPending, ChosenButton) = (false, ChosenButton ?? ButtonId.Start);
        TopButtonsRoot?.SetActive(!WebApiManager.ServerInfo.ServiceHideBtns);
        if (clockTimer.TryStartInterval()) TimeText?.Text = AppClient.CurrentDateTime.ToString("日本時間 yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
    }
}
