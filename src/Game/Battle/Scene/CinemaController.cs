using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// Shows a short play in a toy theatre, before or after a battle. Some characters act, and some of the player's team watch. The table "TheaterParam"
/// says who acts, and "TheaterText" what they say. Each actor follows one animation layer of "TheatreParts.xml". This layer decides when the actor
/// begins to speak. A line can also make its actor say the next one, at once or after another actor's line.
/// </summary>
public sealed class CinemaController : EngineBehaviour
{
    /// <summary>The animator of the theatre. Its states are IN, OUT, and OUT_continued, which shows a sign that the story continues.</summary>
    public Animator? Anim;
    public Image? BGSettingImage;
    public CinemaModel?[] ModelList = [];

    /// <summary>The speech balloons. The actor on the left uses the upper one, the others use the lower one.</summary>
    public DialogueBalloon? TopLeft, LowerBalloon;

    /// <summary>The pictures of the characters who watch. None of them is an actor in the same play.</summary>
    public Image?[] Audience = [];

    private readonly HashSet<ETalkType> speakingBalloons = [];
    private readonly Dictionary<ETalkType, Vector2> balloonPlaces = [];
    private Sprite?[] bgSpriteList = [];
    private Sprite? usualScenerySprite;
    private Action? onCurtainFallen;

    private enum ButtonId { Skip }

    /// <summary>How many lines the player has read. Lines that an actor says in a row, as a monologue, count as one.</summary>
    public int Progress { get; private set; }

    /// <summary>Whether the play is running, and its curtain hasn't begun to fall.</summary>
    public bool IsWaitEnd { get; private set; }

    public bool IsSkiped { get; private set; }

    private IEnumerable<CinemaModel> Actors => ModelList.OfType<CinemaModel>().Where(static actor => actor.IsValid);

    /// <summary>Plays a scene in the toy theatre. Does nothing if the scene or the theatre's template is missing.</summary>
    /// <param name="host">The component that runs the play and waits for it.</param>
    /// <param name="cinemaId">The number of the scene.</param>
    /// <param name="company">The characters who may watch. Those who act are left out.</param>
    /// <param name="onCurtainFallen">Called while the theatre still covers the screen, to show what is seen when it is gone.</param>
    public static IEnumerator<Wait?> CoShow(EngineBehaviour host, int cinemaId, ulong[] company, Action? onCurtainFallen = null)
    {
        if (ResourceManager.CharacterDatabase.Talks.GetCinemaData(cinemaId) is not { } scene
            || InstantiateUiTemplate(ResourceManager.LoadAsset<Template>("CinemaController"), true)?.Get<CinemaController>()
                is not { } theatre)
            yield break;
        theatre.onCurtainFallen = onCurtainFallen;
        yield return host.StartRoutine(theatre.CoPlay(scene, company));
        theatre.Node.Destroy();
    }

    /// <summary>Unpacks, in the background, the scenery, the actors and the audience of a scene that begins soon.</summary>
    public static void Preload(int cinemaId, ulong[] company)
    {
        if (ResourceManager.CharacterDatabase.Talks.GetCinemaData(cinemaId) is not { } scene) return;
        for (var place = 0; place < scene.BackGroundId.Length; place++) FindScenery(scene.GetBGTextureName(place))?.Preload();
        ModelController.Load(scene.CharaId);
        foreach (var name in GetAudiencePictureNames(scene, company)) ResourceManager.LoadAsset<Sprite>(name)?.Preload();
    }

    public IEnumerator<Wait?> CoPlay(CinemaData scene, ulong[] company)
    {
        AudioManager.Instance.AddCueSheet("Cinema", false);
        var before = AudioManager.Instance.IsPlayingBGM ? AudioManager.Instance.LastPlayedBGM : 0;
        if (scene.BgmId > 0) PlayBgm((SoundId)scene.BgmId);
        Prepare(scene);
        ShowAudience(GetAudiencePictureNames(scene, company));
        // If the screen is still fading in, the theatre is there at once, without a fade of its own.
        Anim?.Play("IN", time: UIManager.FadeController is { CurrentState: not FadeController.EState.None } ? 1 : 0);
        PlaySound(SoundId.SE_0090_SlideUI);
        for (var slot = 0; slot < ModelList.Length; slot++)
            if (ModelList[slot] is { IsValid: true } actor) actor.StartPlayLayer(scene.AnimationLayer.ElementAtOrDefault(slot) ?? "");
        IsWaitEnd = true;
        // Checked each frame, as Wait.Until would log a warning for players who read slowly.
        while (!IsSkiped && !Actors.All(static actor => actor.IsSequenceComplete)) yield return null;
        IsWaitEnd = false;
        // The curtain may show a sign that the story continues. The balloons would cover this sign.
        HideBalloon(ETalkType.TopLeft);
        HideBalloon(ETalkType.BottomRight);
        yield return StartRoutine(CoPlayClosing(Anim, scene.IsContinued && !IsSkiped ? "OUT_continued" : "OUT"));
        if (scene.BgmId <= 0 || (SoundId)scene.BgmId == before) yield break;
        AudioManager.Instance.StopBGM();
        // The previous music may no longer be loaded, such as that of the party on the roof.
        if (AudioManager.Instance.HasSound(before)) PlayBgm(before);
    }

    /// <summary>Lets an actor say a line. Without a line, the balloon opens empty.</summary>
    public void StartLine(ETalkType place, CinemaModel actor, CharacterTalk? line)
    {
        if (IsSkiped || BalloonAt(place) is not { } balloon) return;
        // A new line in the upper balloon removes the last answer from the lower one, unless the player hasn't read that yet.
        if (place == ETalkType.TopLeft && !speakingBalloons.Contains(ETalkType.BottomRight)) HideBalloon(ETalkType.BottomRight);
        ShowBalloon(place, actor, line);
        if (line is { TurnLook: true }) actor.C_TurnLook();
        if (line is not null) actor.C_ChangeMotion(line.Anim);
        StartRoutine(CoWaitUntilRead(place, balloon, actor, line));
    }

    public void ShowBalloon(ETalkType place, CinemaModel actor, CharacterTalk? line = null)
    {
        if (IsSkiped || BalloonAt(place) is not { } balloon) return;
        balloon.Node.GetOrAddRect().AnchoredPosition = balloonPlaces[place] + actor.BalloonShift;
        balloon.BeginLine(actor.CharaID, line ?? new CharacterTalk());
    }

    /// <summary>Shows what comes after the play, still hidden behind the theatre. Called by the clips in which the curtain falls.</summary>
    public void C_HandleCurtainFallen() => onCurtainFallen?.Invoke();

    /// <summary>Hides the actors, as they would shine through the curtain while it fades.</summary>
    public void C_HideActors()
    {
        foreach (var actor in Actors) actor.Node.SetActive(false);
    }

    public void HideBalloon(ETalkType place) => BalloonAt(place)?.Node.SetActive(false);

    public void AddProgress(int value) => SetProgress(Progress + value);

    public void SetProgress(int value)
    {
        if (IsSkiped) return;
        Progress = value;
        foreach (var actor in Actors) actor.SetLocalProgress(value);
    }

    public void SetBgTexture(int index)
    {
        if (!IsSkiped && index >= 0 && index < bgSpriteList.Length) BGSettingImage?.Sprite = bgSpriteList[index] ?? usualScenerySprite;
    }

    protected override void OnCreated()
    {
        BindButtons<ButtonId>(Node, _ => Skip());
        usualScenerySprite = BGSettingImage?.Sprite;
        foreach (var place in (ETalkType[])[ETalkType.TopLeft, ETalkType.BottomRight])
            balloonPlaces[place] = BalloonAt(place)?.Node.GetOrAddRect().AnchoredPosition ?? default;
    }

    protected override void OnEnabled() => BackKey.ForWorld(World).Register(this);

    protected override void Update()
    {
        if (InputManager.TryTakeBackKeyFor(this)) Skip();
    }

    private void Skip()
    {
        if (!IsWaitEnd) return;
        IsSkiped = true;
        foreach (var actor in Actors) actor.DisableChara();
        HideBalloon(ETalkType.TopLeft);
        HideBalloon(ETalkType.BottomRight);
    }

    private DialogueBalloon? BalloonAt(ETalkType place) => place == ETalkType.TopLeft ? TopLeft : LowerBalloon;

    private void Prepare(CinemaData scene)
    {
        TopLeft?.Preload();
        LowerBalloon?.Preload();
        HideBalloon(ETalkType.TopLeft);
        HideBalloon(ETalkType.BottomRight);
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

    /// <summary>Returns the names of pictures that show the audience from behind. Actors are left out, also if they wear other clothes.</summary>
    private static string[] GetAudiencePictureNames(CinemaData scene, ulong[] company) =>
        [.. GetUnitNames(company).Except(GetUnitNames(scene.CharaId)).Select(static who => who + "_behind")];

    private static IEnumerable<string> GetUnitNames(ulong[] units) => units.Select(ResourceManager.CharacterDatabase.GetUnitName).OfType<string>();

    private void ShowAudience(string[] watching)
    {
        for (var seat = 0; seat < Audience.Length; seat++)
        {
            Audience[seat]?.Node.SetActive(seat < watching.Length);
            if (seat < watching.Length) Audience[seat].ShowPictureIfFound(watching[seat]);
        }
    }

    // Returns the picture of a scenery. Some have a version of their own for the toy theatre.
    private static Sprite? FindScenery(string name) => ResourceManager.LoadAsset<Sprite>(name + "_tall") ?? ResourceManager.LoadAsset<Sprite>(name);

    /// <summary>Waits until the player has read an actor's line. In a monologue the actor then goes on, otherwise the others can speak.</summary>
    private IEnumerator<Wait?> CoWaitUntilRead(ETalkType place, DialogueBalloon balloon, CinemaModel actor, CharacterTalk? line)
    {
        speakingBalloons.Add(place);
        yield return StartRoutine(balloon.CoWriteAndWait(() => IsSkiped));
        speakingBalloons.Remove(place);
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
