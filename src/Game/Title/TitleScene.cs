using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Resources;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Title;

/// <summary>The first scene: its menu waits for the start button, which leads a player with an account on to the download.</summary>
public sealed partial class TitleScene : SceneBase
{
    private const string BundleMasterKey = "BundleMaster";

    /// <summary>The generation of the downloaded content: a higher one than at the last start drops what lies on the machine.</summary>
    public int bundleMasterVer = 1;

    private TitlePages pages = null!;
    private TitleMenu? titleMenu;
    private ContactUsWindow? contactWindow;
    private TermsOfServiceWindow? termsOfSevice;
    private PlayerNameInputWindow? playerNameInput;

    public enum State { Setup, Main, TermsOfService, NameInput, End }

    protected override void Created() => pages = new TitlePages(this, () => GetUiTemplate("TitleWebViewWindow"));

    protected override void Started() => StartRoutine(CoBegin());

    protected override void PostInit()
    {
        stateMachine = Node.Add<StateMachine>();
        stateMachine.Reset(5);
        stateMachine.RegisterState((int)State.Setup, nameof(State.Setup), EnterSetup, null, null);
        stateMachine.RegisterState((int)State.Main, nameof(State.Main), null, TickMain, null);
        stateMachine.RegisterState((int)State.TermsOfService, nameof(State.TermsOfService), EnterTerms, TickTerms, null);
        stateMachine.RegisterState((int)State.NameInput, nameof(State.NameInput), EnterName, null, null);
        stateMachine.RegisterState((int)State.End, nameof(State.End), EnterEnd, TickEnd, null);
    }

    private IEnumerator<Wait?> CoBegin()
    {
        if (World.Preferences.GetInt(BundleMasterKey) < bundleMasterVer) yield return StartRoutine(AssetBundleManager.CoClearCache(OnCleared));
        base.Started();
    }

    // Only a cleared cache is up to date; after a failure the next start tries again.
    private void OnCleared(bool isCleared)
    {
        if (!isCleared) return;
        World.Preferences.SetInt(BundleMasterKey, bundleMasterVer);
        World.Preferences.Save();
    }

    private void EnterSetup(StateMachine machine) => StartRoutine(CoSetup(machine));

    private IEnumerator<Wait?> CoSetup(StateMachine machine)
    {
        titleMenu = InstantiateUiTemplate(ResourceManager.LoadAsset<Template>("Title_Base"), true)?.Get<TitleMenu>();
        if (titleMenu is not null) yield return StartRoutine(titleMenu.CoLoadBG(AppClient.AppOptions.TitleBGAsset));
        UIManager.FadeController?.StartState(FadeController.EState.FadeIn, true, 3);
        PlayBgm(SoundId.BGM_01_Title);
        machine.ReserveState((int)State.Main);
    }

    /// <summary>Windows are made when they are first needed; most players never see them.</summary>
    private T? Make<T>() where T : StandingWindow => InstantiateUiTemplate(GetUiTemplate(typeof(T).Name), true)?.Get<T>();

    private void EnterEnd(StateMachine machine) => UIManager.FadeController?.StartState(FadeController.EState.FadeOut, true, 1);

    private void TickEnd(StateMachine machine)
    {
        if (machine.CurrentState!.Step > 0 || UIManager.FadeController is { CurrentState: not FadeController.EState.Black }) return;
        machine.CurrentState.Step = 1;
        LoadLevel("DownloadScene");
    }
}
