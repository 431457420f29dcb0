using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// A play in the play: before and after a battle some of the cast talk on a toy theatre, and the others watch. Who plays stands in
/// "TheaterParam", what they say in "TheaterText". Each of them has a part, a layer of the motions "TheatreParts", and they keep together by
/// counting the lines that the player has read.
/// </summary>
public sealed class CinemaController : EngineBehaviour
{
    /// <summary>The states IN, OUT, and OUT_continued, which promises more.</summary>
    public Animator? Anim;
    public Image? BGSettingImage;
    public CinemaModel?[] ModelList = [];

    /// <summary>The left ones speak above.</summary>
    public TalkBalloon? TopLeft, BottomRight;

    /// <summary>Never one of those who play.</summary>
    public Image?[] Audience = [];

    private readonly HashSet<ETalkType> spoken = [];
    private readonly Dictionary<ETalkType, Vector2> homes = [];
    private Sprite?[] bgSpriteList = [];
    private Sprite? usualScenery;
    private Action? next;

    private enum Button { Skip }

    /// <summary>How many lines have been read.</summary>
    public int Progress { get; private set; }

    /// <summary>The play runs, and its curtain has not fallen yet.</summary>
    public bool IsWaitEnd { get; private set; }

    public bool IsSkiped { get; private set; }

    private IEnumerable<CinemaModel> Actors => ModelList.OfType<CinemaModel>().Where(static actor => actor.IsValid);

    /// <summary>Plays a scene above everything else. Without one, or without its theatre, nothing happens.</summary>
    /// <param name="host">Waits for it.</param>
    /// <param name="cinemaId">The scene.</param>
    /// <param name="company">Who watches, unless they play.</param>
    /// <param name="next">Comes behind the fallen curtain, and is there when the theatre is taken away.</param>
    public static IEnumerator<Wait?> CoShow(EngineBehaviour host, int cinemaId, ulong[] company, Action? next = null)
    {
        if (ResourceManager.CharacterDatabase.Talks.GetCinemaData(cinemaId) is not { } scene
            || InstantiateUiTemplate(ResourceManager.LoadAsset<Template>("CinemaController"), true)?.Get<CinemaController>()
                is not { } theatre)
            yield break;
        theatre.next = next;
        yield return host.StartRoutine(theatre.CoPlay(scene, company));
        theatre.Node.Destroy();
    }

    /// <summary>Lets all cores unpack the scenery, the actors and the audience of a scene that comes soon.</summary>
    public static void Expect(int cinemaId, ulong[] company)
    {
        if (ResourceManager.CharacterDatabase.Talks.GetCinemaData(cinemaId) is not { } scene) return;
        for (var place = 0; place < scene.BackGroundId.Length; place++) FindScenery(scene.GetBGTextureName(place))?.Prepare();
        ModelController.Load(scene.CharaId);
        foreach (var name in FindAudience(scene, company)) ResourceManager.LoadAsset<Sprite>(name)?.Prepare();
    }

    public IEnumerator<Wait?> CoPlay(CinemaData scene, ulong[] company)
    {
        AudioManager.Instance.AddCueSheet("Cinema", false);
        var before = AudioManager.Instance.IsPlayingBGM ? AudioManager.Instance.LastPlayedBGM : 0;
        if (scene.BgmId > 0) PlayBgm((SoundId)scene.BgmId);
        Prepare(scene);
        Seat(FindAudience(scene, company));
        // Below a curtain that still rises the house is dark already.
        Anim?.Play("IN", time: UIManager.FadeController is { CurrentState: not FadeController.EState.None } ? 1 : 0);
        PlaySound(SoundId.SE_0090_SlideUI);
        for (var slot = 0; slot < ModelList.Length; slot++)
            if (ModelList[slot] is { IsValid: true } actor) actor.StartPlayLayer(scene.AnimationLayer.ElementAtOrDefault(slot) ?? "");
        IsWaitEnd = true;
        // Frame by frame: somebody may read slowly.
        while (!IsSkiped && !Actors.All(static actor => actor.IsSequenceComplete)) yield return null;
        IsWaitEnd = false;
        // The curtain has something to say itself.
        HideCutin(ETalkType.TopLeft);
        HideCutin(ETalkType.BottomRight);
        yield return StartRoutine(CoPlayOut(Anim, scene.IsContinued && !IsSkiped ? "OUT_continued" : "OUT"));
        if (scene.BgmId <= 0 || (SoundId)scene.BgmId == before) yield break;
        AudioManager.Instance.StopBGM();
        // That of the party on the roof has stayed at home.
        if (AudioManager.Instance.Has(before)) PlayBgm(before);
    }

    /// <summary>Somebody says a line, or nothing at all when there is none.</summary>
    public void StartCutin(ETalkType place, CinemaModel actor, CharacterTalk? line)
    {
        if (IsSkiped || WindowAt(place) is not { } window) return;
        // An answer stands below what it answers; a new question begins anew.
        if (place == ETalkType.TopLeft && !spoken.Contains(ETalkType.BottomRight)) HideCutin(ETalkType.BottomRight);
        ShowCutin(place, actor, line);
        if (line is { TurnLook: true }) actor.C_TurnLook();
        if (line is not null) actor.C_ChangeMotion(line.Anim);
        StartRoutine(CoEndLine(place, window, actor, line));
    }

    public void ShowCutin(ETalkType place, CinemaModel actor, CharacterTalk? line = null)
    {
        if (IsSkiped || WindowAt(place) is not { } window) return;
        window.Node.UseRect().AnchoredPosition = homes[place] + actor.BalloonShift;
        window.Say(actor.CharaID, line ?? new CharacterTalk());
    }

    /// <summary>Called by the clips in which the curtain falls.</summary>
    public void C_ShowNext() => next?.Invoke();

    /// <summary>Nobody shines through the curtain while it fades.</summary>
    public void C_HideActors()
    {
        foreach (var actor in Actors) actor.Node.SetActive(false);
    }

    public void HideCutin(ETalkType place) => WindowAt(place)?.Node.SetActive(false);

    public void AddProgress(int value) => SetProgress(Progress + value);

    public void SetProgress(int value)
    {
        if (IsSkiped) return;
        Progress = value;
        foreach (var actor in Actors) actor.SetLocalProgress(value);
    }

    public void SetBgTexture(int index)
    {
        if (!IsSkiped && index >= 0 && index < bgSpriteList.Length) BGSettingImage?.Sprite = bgSpriteList[index] ?? usualScenery;
    }

    protected override void Created()
    {
        Bind<Button>(Node, _ => Skip());
        usualScenery = BGSettingImage?.Sprite;
        foreach (var place in (ETalkType[])[ETalkType.TopLeft, ETalkType.BottomRight])
            homes[place] = WindowAt(place)?.Node.UseRect().AnchoredPosition ?? default;
    }

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update()
    {
        if (InputManager.IsBackKeyFor(this)) Skip();
    }

    private void Skip()
    {
        if (!IsWaitEnd) return;
        IsSkiped = true;
        foreach (var actor in Actors) actor.DisableChara();
        HideCutin(ETalkType.TopLeft);
        HideCutin(ETalkType.BottomRight);
    }

    private TalkBalloon? WindowAt(ETalkType place) => place == ETalkType.TopLeft ? TopLeft : BottomRight;

    private void Prepare(CinemaData scene)
    {
        TopLeft?.Expect();
        BottomRight?.Expect();
        HideCutin(ETalkType.TopLeft);
        HideCutin(ETalkType.BottomRight);
        bgSpriteList = [.. scene.BackGroundId.Select((_, index) => FindScenery(scene.GetBGTextureName(index)))];
        SetBgTexture(0);
        for (var slot = 0; slot < ModelList.Length; slot++)
        {
            var talk = ResourceManager.CharacterDatabase.Talks.GetCinemaTalkData(scene.TalkParam.ElementAtOrDefault(slot))?.Talk ?? [];
            ModelList[slot]?.SetChara(
                this, scene.CharaId.ElementAtOrDefault(slot), scene.IsTotem.ElementAtOrDefault(slot),
                scene.CharaScale.ElementAtOrDefault(slot), talk);
        }
    }

    /// <summary>Whoever doesn't play watches, whatever they wear: their pictures, seen from behind.</summary>
    private static string[] FindAudience(CinemaData scene, ulong[] company) =>
        [.. NamesOf(company).Except(NamesOf(scene.CharaId)).Select(static who => who + "_behind")];

    private static IEnumerable<string> NamesOf(ulong[] units) => units.Select(ResourceManager.CharacterDatabase.GetUnitName).OfType<string>();

    private void Seat(string[] watching)
    {
        for (var seat = 0; seat < Audience.Length; seat++)
        {
            Audience[seat]?.Node.SetActive(seat < watching.Length);
            if (seat < watching.Length) Audience[seat].Show(watching[seat]);
        }
    }

    // Some sceneries of the battle are too wide for this stage and have a taller picture.
    private static Sprite? FindScenery(string name) => ResourceManager.LoadAsset<Sprite>(name + "_tall") ?? ResourceManager.LoadAsset<Sprite>(name);

    /// <summary>A monologue goes on at once; otherwise the others have their turn.</summary>
    private IEnumerator<Wait?> CoEndLine(ETalkType place, TalkBalloon window, CinemaModel actor, CharacterTalk? line)
    {
        spoken.Add(place);
        yield return StartRoutine(window.CoWait(() => IsSkiped));
        spoken.Remove(place);
        if (IsSkiped) yield break;
        if (line is { MonologueTalk: true } && actor.HasMoreTalk)
        {
            actor.C_ContinueLastTalk();
            yield break;
        }
        AddProgress(1);
        var goesOn = line is { ContinueTalk: true } && actor.HasMoreTalk;
        actor.WaitNextTalk(goesOn);
        actor.ActivateSkip(!goesOn);
    }
}
