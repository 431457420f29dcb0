using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.MasterData;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Platform.Ui;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>
/// A play in the play: before and after a battle some of the cast talk on a toy theatre, and the others watch. Who plays stands in
/// "TheaterParam", what they say in "TheaterText"; they take turns, and whoever speaks a monologue keeps the word.
/// </summary>
public sealed class CinemaController : EngineBehaviour
{
    private const float EntranceTime = 0.45f;

    /// <summary>The states IN, OUT, and OUT_continued, which promises more.</summary>
    public Animator? Anim;
    public Image? BGSettingImage;
    public CinemaModel?[] ModelList = [];

    /// <summary>The left one speaks above.</summary>
    public TalkBalloon? TopLeft, BottomRight;

    /// <summary>Never one of those who play.</summary>
    public Image?[] Audience = [];

    private enum Button { Skip }

    public bool IsSkiped { get; private set; }

    /// <summary>Plays a scene above everything else. Without one, or without its theatre, nothing happens.</summary>
    public static IEnumerator<Wait?> CoShow(EngineBehaviour host, int cinemaId, ulong[] company)
    {
        if (ResourceManager.CharacterDatabase.GetCinemaData(cinemaId) is not { } scene
            || InstantiateUiTemplate(ResourceManager.LoadAsset<Template>("CinemaController"), true)?.Get<CinemaController>() is not { } theatre) yield break;
        yield return host.StartRoutine(theatre.CoPlay(scene, company));
        theatre.Node.Destroy();
    }

    public IEnumerator<Wait?> CoPlay(CinemaData scene, ulong[] company)
    {
        AudioManager.Instance.AddCueSheet("Cinema", false);
        if (scene.BgmId > 0) PlayBgm((SoundId)scene.BgmId);
        Prepare(scene, company);
        Anim?.Play("IN");
        PlaySound(SoundId.SE_0090_SlideUI);
        yield return Wait.Seconds(EntranceTime);
        foreach (var (slot, line) in TurnsOf(scene))
        {
            if (IsSkiped) break;
            yield return StartRoutine(CoSay(scene, slot, line));
        }
        Anim?.Play(scene.IsContinued && !IsSkiped ? "OUT_continued" : "OUT");
        yield return null;
        yield return Wait.Until(() => Anim is null || Anim.NormalizedTime() >= 1);
        // What comes next has music of its own.
        if (scene.BgmId > 0) AudioManager.Instance.StopBGM();
    }

    protected override void Created() => Bind<Button>(Node, _ => IsSkiped = true);

    protected override void Enabled() => BackKey.Of(World).SignOn(this);

    protected override void Update() => IsSkiped |= InputManager.IsBackKeyFor(this);

    /// <summary>Who says what, in order.</summary>
    public static IEnumerable<(int Slot, CharacterTalk Line)> TurnsOf(CinemaData scene)
    {
        var lines = scene.TalkParam.Select(id => new Queue<CharacterTalk>(ResourceManager.CharacterDatabase.GetCinemaTalkData(id)?.Talk ?? [])).ToArray();
        int[] order = [.. Enumerable.Range(0, lines.Length).OrderBy(slot => PlaceOf(scene, slot))];
        while (Array.Exists(lines, static left => left.Count > 0))
            foreach (var slot in order)
                while (lines[slot].TryDequeue(out var line))
                {
                    yield return (slot, line);
                    if (!line.MonologueTalk) break;
                }
    }

    // "LeftFirst" speaks first and stands on the left.
    private static int PlaceOf(CinemaData scene, int slot) =>
        Array.FindIndex(["First", "Second", "Third", "Fourth"], place => scene.AnimationLayer.ElementAtOrDefault(slot)?.EndsWith(place, StringComparison.Ordinal) == true);

    private void Prepare(CinemaData scene, ulong[] company)
    {
        TopLeft?.Node.SetActive(false);
        BottomRight?.Node.SetActive(false);
        if (scene.BackGroundId.Length > 0 && FindScenery(scene.GetBGTextureName(0)) is { } scenery) BGSettingImage?.Sprite = scenery;
        for (var slot = 0; slot < ModelList.Length; slot++)
            ModelList[slot]?.Enter(scene.CharaId.ElementAtOrDefault(slot), scene.IsTotem.ElementAtOrDefault(slot), scene.CharaScale.ElementAtOrDefault(slot));
        var watching = company.Where(id => id != 0 && !scene.CharaId.Contains(id)).Select(ResourceManager.CharacterDatabase.GetUnitName).Distinct().ToArray();
        for (var seat = 0; seat < Audience.Length; seat++)
        {
            Audience[seat]?.Node.SetActive(seat < watching.Length);
            if (seat < watching.Length) Audience[seat].Show(watching[seat] + "_behind");
        }
    }

    // Some sceneries of the battle are too wide for this stage and have a taller picture.
    private static Sprite? FindScenery(string name) => ResourceManager.LoadAsset<Sprite>(name + "_tall") ?? ResourceManager.LoadAsset<Sprite>(name);

    private IEnumerator<Wait?> CoSay(CinemaData scene, int slot, CharacterTalk line)
    {
        var isRight = scene.AnimationLayer.ElementAtOrDefault(slot)?.StartsWith("Right", StringComparison.Ordinal) ?? slot % 2 == 1;
        // An answer stands below what it answers; a new question begins anew.
        if (!isRight) BottomRight?.Node.SetActive(false);
        ModelList.ElementAtOrDefault(slot)?.Act(line);
        if ((isRight ? BottomRight : TopLeft) is not { } balloon) yield break;
        balloon.Say(scene.CharaId[slot], line);
        yield return StartRoutine(balloon.CoWait(() => IsSkiped));
    }
}
