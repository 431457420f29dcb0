using System.Globalization;
using System.Reflection;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Title;

/// <summary>The title's picture with its buttons.</summary>
public sealed class TitleMenu : EngineBehaviour
{
    private const string DefaultBG = "DefaultBG";
    private const float Answering = 0.7f;

    /// <summary>Where the picture goes; it has an animator of its own.</summary>
    public Node? BGRoot;

    /// <summary>The buttons at the upper edge.</summary>
    public Node? Doors;

    public Node? LoadingRoot;
    public Label? VerText, TimeText;
    public Animator? Anim;

    private Node? BGAsset;
    private readonly Chime chime = new();
    private bool isEarly;

    public enum Button { Start, TakeOver, Contact, Cache }

    /// <summary>What was pressed; the title takes it away once that is done. Until then nothing else can be pressed.</summary>
    public Button? Chosen { get; set; }

    protected override bool HearsButtons => Chosen is null;

    /// <summary>The menu has come up far enough to be used.</summary>
    public bool IsAnimDone => Anim is null || Anim.NormalizedTime() >= Answering;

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

    /// <summary>Leaves out the first seconds of the show.</summary>
    public void Advance(float seconds)
    {
        Anim?.Advance(seconds);
        BGAsset?.Get<Animator>()?.Advance(seconds);
    }

    public void ShowLoading(bool set) => LoadingRoot?.SetActive(set);

    protected override void Created()
    {
        Bind<Button>(Node, Press);
        ShowLoading(false);
        VerText?.Text = "v" + (Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "");
    }

    private void Press(Button button)
    {
        // Whoever begins before the menu has come up begins with it.
        if (button != Button.Start || IsAnimDone) Chosen = button;
        else isEarly = true;
    }

    protected override void Update()
    {
        if (isEarly && IsAnimDone) (isEarly, Chosen) = (false, Chosen ?? Button.Start);
        Doors?.SetActive(!WebApiManager.Server.ServiceHideBtns);
        if (chime.Strikes()) TimeText?.Text = AppClient.Now.ToString("日本時間 yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
    }
}
