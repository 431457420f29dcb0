using Rokkaku.Platform;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Characters;

/// <summary>
/// Shows a line of dialogue, at once or letter by letter, with the speaker's voice and, if there is a label for it, the speaker's name.
/// Unfriendly lines are shown on <see cref="TornPaperSprite"/>, all others on <see cref="RoundPaperSprite"/>. The balloon of a threat trembles.
/// </summary>
public sealed class DialogueBalloon : EngineBehaviour
{
    private const float LettersPerSecond = 30, TrembleAngle = 1.4f;

    public Image? Paper;
    public Sprite? RoundPaperSprite, TornPaperSprite;
    public Label? Text, Name;
    public Image? Plate;

    /// <summary>
    /// Three pairs of labels, one for each way to divide a line into two parts (see <see cref="DividedDialogueLine"/>). Without them,
    /// <see cref="Text"/> shows both parts.
    /// </summary>
    public Label?[] LinePartLabels = [];

    /// <summary>The sign that bobs while the balloon waits for a tap.</summary>
    public Node? TapHint;

    /// <summary>The sounds for speakers without a voice of their own.</summary>
    private static readonly SoundId[] MurmurSounds =
    [
        SoundId.SE_1500_Voice001, SoundId.SE_1510_Voice002, SoundId.SE_1520_Voice003, SoundId.SE_1530_Voice004, SoundId.SE_1540_Voice005,
    ];

    private static readonly string[] UnfriendlyMoods = ["Enemy", "Negative", "Threat"];

    private string line = "";
    /// <summary>The line with its furigana readings, and without them.</summary>
    private DividedDialogueLine partsWithReadings, partsWithoutReadings;
    private int shownLetters;
    private bool isThreat;

    /// <summary>Whether all of the line is shown.</summary>
    public bool IsFullyShown => shownLetters >= line.Length;

    /// <summary>Starts to unpack the pictures of the balloon, so that it can open without a delay.</summary>
    public void Preload()
    {
        RoundPaperSprite?.Preload();
        TornPaperSprite?.Preload();
    }

    /// <summary>Opens the balloon for a line and plays the speaker's voice. ShowAll or CoWriteAndWait then shows the letters.</summary>
    /// <param name="speaker">The id of the unit that speaks.</param>
    /// <param name="talk">The line.</param>
    /// <param name="voice">The voice to play if the speaker has one. With 0, the line's last letter decides, such as "？" or "！".</param>
    public void BeginLine(ulong speaker, CharacterTalk talk, SoundId voice = 0)
    {
        var isTorn = UnfriendlyMoods.Contains(talk.Window);
        isThreat = talk.Window == "Threat";
        Node.SetActive(false);
        Node.SetActive(true);
        Paper?.Sprite = isTorn ? TornPaperSprite : RoundPaperSprite;
        Paper?.Node.LocalAngles = default;
        Name?.Text = ResourceManager.CharacterDatabase.GetCharacterName(speaker);
        Name?.Get<RubyText>()?.SetText(ResourceManager.CharacterDatabase.GetCharacterRubyName(speaker));
        Plate?.Node.SetActive(Name is { Text.Length: > 0 });
        Plate?.Tint = GetPlateColour(speaker);
        foreach (var label in LinePartLabels.Append(Text)) label?.Get<RubyText>()?.SetText("");
        partsWithReadings = DividedDialogueLine.Of(talk.Text);
        if (LinePartLabels.Length < 6 && partsWithReadings.FirstLabelIndex >= 0)
            partsWithReadings = new(-1, partsWithReadings.First + "\n" + partsWithReadings.Second);
        partsWithoutReadings = partsWithReadings with
        {
            First = RubyReading.SplitOffReadings(partsWithReadings.First, []),
            Second = RubyReading.SplitOffReadings(partsWithReadings.Second, []),
        };
        (line, shownLetters) = (partsWithoutReadings.First + partsWithoutReadings.Second, 0);
        TapHint?.SetActive(false);
        ShowFirstLetters(0);
        PlaySound(GetOpeningSound(talk.Window));
        PlayVoiceFor(speaker, line, voice);
    }

    public void ShowAll() => ShowFirstLetters(line.Length);

    /// <summary>
    /// Writes the line letter by letter, then waits until the player taps the screen. A tap before the end of the line shows all of it. Ends early if
    /// <paramref name="ends"/> returns true.
    /// </summary>
    public IEnumerator<Wait?> CoWriteAndWait(Func<bool>? ends = null)
    {
        for (var time = 0f; !IsFullyShown && ends?.Invoke() != true; time += World.DeltaTime)
        {
            ShowFirstLetters((int)(time * LettersPerSecond));
            yield return null;
            if (HasScreenPressBegun) ShowAll();
        }
        TapHint?.SetActive(true);
        yield return null;
        while (!HasScreenPressBegun && ends?.Invoke() != true) yield return null;
        TapHint?.SetActive(false);
    }

    /// <summary>Returns the sound with which a balloon opens, by the mood of its line.</summary>
    public static SoundId GetOpeningSound(string? mood) =>
        UnfriendlyMoods.Contains(mood) ? SoundId.SE_1230_TalkCutIn3
        : mood is "Positive" or "Ally" ? SoundId.SE_1220_TalkCutIn2
        : SoundId.SE_1210_TalkCutIn1;

    /// <summary>
    /// Plays the speaker's voice. If <paramref name="voice"/> is 0, the end of the line decides which sound that is. Villains only complain or
    /// grumble, and characters without a voice murmur.
    /// </summary>
    public static void PlayVoiceFor(ulong speaker, string line, SoundId voice = 0)
    {
        var asks = line.Length > 0 && line[^1] is '？' or '…';
        if (ResourceManager.CharacterDatabase.GetUnitData(speaker) is { HasVoice: true })
        {
            AudioManager.Instance.LoadCharaAudio(speaker, false);
            AudioManager.Instance.PlayVoice(
                $"Chara{speaker}",
                voice != 0 ? voice
                : asks ? SoundId.V_SkillEnd
                : line.EndsWith('！') ? SoundId.V_TalkWin
                : SoundId.V_TalkSkill,
                false, true);
        }
        else if (!VillainVoice.IsVillain(speaker))
            AudioManager.Instance.PlayVoice(MurmurSounds[ResourceManager.Random.Next(MurmurSounds.Length)], false);
        else if (asks) VillainVoice.Complain(speaker);
        else VillainVoice.Grumble(speaker);
    }

    private static bool HasScreenPressBegun => InputManager.IsInputBegan(0, true) && !InputManager.IsWindowOpen;

    protected override void LateUpdate()
    {
        if (isThreat) Paper?.Node.LocalAngles = new Vector3(0, 0, MathF.Sin((float)World.Time * 50) * TrembleAngle);
    }

    // Letters that aren't shown yet are transparent but keep their places, so that the line doesn't shift.
    private void ShowFirstLetters(int letters)
    {
        shownLetters = Math.Min(letters, line.Length);
        Text?.Node.SetActive(partsWithoutReadings.FirstLabelIndex < 0);
        for (var i = 0; i < LinePartLabels.Length; i++) LinePartLabels[i]?.Node.SetActive(i / 2 * 2 == partsWithoutReadings.FirstLabelIndex);
        var first = partsWithoutReadings.FirstLabelIndex < 0 ? Text : LinePartLabels[partsWithoutReadings.FirstLabelIndex];
        first?.Text = HideLettersAfter(partsWithoutReadings.First, shownLetters);
        var second = partsWithoutReadings.FirstLabelIndex < 0 ? null : LinePartLabels[partsWithoutReadings.FirstLabelIndex + 1];
        second?.Text = HideLettersAfter(partsWithoutReadings.Second, shownLetters - partsWithoutReadings.First.Length);
        // Readings are only added once the whole line is shown.
        if (!IsFullyShown || partsWithReadings == partsWithoutReadings) return;
        AddReadings(first, partsWithReadings.First);
        AddReadings(second, partsWithReadings.Second);
    }

    private static void AddReadings(Label? label, string text)
    {
        if (label is null) return;
        var spacing = label.LineSpacing;
        label.Node.GetOrAdd<RubyText>().SetText(text);
        label.LineSpacing = spacing;
    }

    private static string HideLettersAfter(string text, int letters) =>
        letters >= text.Length ? text : $"{text[..Math.Max(letters, 0)]}<color=#00000000>{text[Math.Max(letters, 0)..]}</color>";

    private static Colour GetPlateColour(ulong speaker) =>
        ResourceManager.CharacterDatabase.GetUnitData(speaker) is { } unit && !VillainVoice.IsVillain(speaker)
            ? PanelColours.GetTextOutlineColour(unit.UnitPanelColorType)
            : PanelColours.VillainColour;
}
