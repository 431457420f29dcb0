using System.Globalization;
using System.Reflection;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Title;

/// <summary>The title's picture with its buttons.</summary>
public sealed class TitleMenu : EngineBehaviour
{
    private const string DefaultBG = "DefaultBG";
    private const float Answering = 0.7f;

    /// <summary>Where the picture goes; it has an animator of its own.</summary>
    public Node? BGRoot;

    public ButtonBase? TakeOverButton, ContactButton, CacheButton;
    public Node? LoadingRoot;
    public Label? VerText, TimeText;
    public Animator? Anim;

    private Node? BGAsset;
    private DateTime setTime;

    /// <summary>The start button counts as pressed until the player is back at the menu.</summary>
    public bool StartPressed { get; private set; }

    /// <summary>The menu has come up far enough to be used.</summary>
    public bool IsAnimDone => Anim is null || Anim.NormalizedTime() >= Answering;

    private static TitleScene? Scene => Engine.SceneBase as TitleScene;

    public void ResetStatus() => StartPressed = false;

    /// <summary>Shows the picture of that name, or the usual one, and starts the show.</summary>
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
        PreparePictures(BGAsset, includeInactive: true);
        Anim?.Play("in");
        BGAsset?.Get<Animator>()?.Play("in");
    }

    public void ShowLoading(bool set) => LoadingRoot?.SetActive(set);

    /// <summary>The buttons at the side.</summary>
    public void ShowTakeOverButton(bool set)
    {
        TakeOverButton?.Node.SetActive(set);
        ContactButton?.Node.SetActive(set);
        CacheButton?.Node.SetActive(set);
    }

    public override bool ButtonClicked(ButtonBase button)
    {
        if (StartPressed) return false;
        switch (button.ButtonID)
        {
            case EButtonID.Title_Start when IsAnimDone:
                PlaySound(SoundId.SE_0010_OK);
                StartPressed = true;
                break;
            case EButtonID.Title_TakeOver: Scene?.ShowTakeOverWindow(); break;
            case EButtonID.Title_Contact: Scene?.ShowContactWindow(); break;
            case EButtonID.Title_Cache: Scene?.ShowCacheWindow(); break;
            default: return false;
        }
        return true;
    }

    protected override void Created()
    {
        RegisterButtons(Node);
        ShowLoading(false);
        VerText?.Text = "v" + (Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "");
    }

    protected override void Update()
    {
        if (TimeText is null || setTime == AppClient.CurrentDateTime) return;
        setTime = AppClient.CurrentDateTime;
        TimeText.Text = setTime.ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
    }
}
