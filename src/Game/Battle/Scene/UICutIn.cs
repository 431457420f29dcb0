using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Characters;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;
using Rokkaku.Platform.Text;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The cut-in of a skill: its user sweeps across the screen and says a line.</summary>
public sealed class UICutIn : EngineBehaviour
{
    private const int MaxLineLength = 10;

    public Animator? Anim;
    public Image? Figure, Totem, Back, Front;
    public Label? Text, Name;
    public RubyText? Skill;

    /// <summary>The figure of an enemy who uses a skill.</summary>
    public FigureView? VillainFigure;

    /// <summary>
    /// Names of figures that are too large for the cut-in. They are moved by <c>TallFigureOffset</c> and scaled by <c>TallFigureScale</c>.
    /// </summary>
    public string[] TallFigureNames = [];
    public float TallFigureOffset, TallFigureScale = 1;

    /// <summary>Whether a tap ends the cut-in. It does if the player has seen the same line before in this battle.</summary>
    public bool allowSkip;

    private readonly HashSet<CharacterTalk> seenLines = [];
    private readonly EarlyClickGuard earlyClickGuard = new();
    private Vector3 villainPlace, villainScale;
    private bool isSkipped;

    public bool IsPlaying { get; private set; }

    /// <param name="model">The character or villain who speaks.</param>
    /// <param name="talk">The line to say.</param>
    /// <param name="hideDelay">Seconds for which the cut-in stays. If <paramref name="ready"/> isn't null, they begin once it returns true.</param>
    public void Activate(ModelControl? model, CharacterTalk? talk, float showDelay, float hideDelay, Func<bool>? ready)
    {
        Node.SetActive(true);
        StopAllRoutines();
        (IsPlaying, isSkipped, allowSkip) = (true, false, talk is not null && seenLines.Contains(talk));
        earlyClickGuard.Restart();
        Text?.Text = InTwoLines(talk?.Text ?? "");
        if (model?.Chara is { Chara: not null } chara) SetCharacter(chara, chara.Chara);
        else if (VillainFigure is not null && model?.Body?.Figure is { Figure: { } enemy })
        {
            VillainFigure.Figure = enemy;
            var isLong = TallFigureNames.Contains(enemy.Name);
            VillainFigure.Node.LocalPosition = villainPlace + new Vector3(isLong ? TallFigureOffset : 0, 0, 0);
            VillainFigure.Node.LocalScale = villainScale * (isLong ? TallFigureScale : 1);
            VillainFigure.Play("charge", 0);
        }
        StartRoutine(CoPlay(talk, showDelay, hideDelay, ready));
    }

    protected override void OnCreated() =>
        (villainPlace, villainScale) = (VillainFigure?.Node.LocalPosition ?? default, VillainFigure?.Node.LocalScale ?? default);

    protected override void Update() => isSkipped |= allowSkip && IsPlaying && earlyClickGuard.HasValidPressOutsideButtons;

    /// <summary>Returns the pictures of a character's cut-in: the bands behind and in front of the figure, the figure, and the totem.</summary>
    public static Sprite?[] LoadCutInSprites(UnitInfo unit, EPanelColor panel)
    {
        var colour = ImageExtensions.GetColourName(panel);
        string[] names =
        [
            "battle_cutin_back_" + colour, "battle_cutin_front_" + colour,
            unit.FilePrefix + "_cutin", ResourceManager.CharacterDatabase.GetUnitName(unit.UnitId) + "_totem_grown",
        ];
        return [.. names.Select(name => ResourceManager.LoadAsset<Sprite>(name))];
    }

    private void SetCharacter(PuzzleChara chara, UnitInfo unit)
    {
        foreach (var (image, picture) in new[] { Back, Front, Figure, Totem }.Zip(chara.CutInSprites))
            if (image is not null && picture is not null) image.Sprite = picture;
        Name?.Text = unit.CharacterName;
        if (Skill is null) return;
        if (Skill.Get<Label>() is { } label) label.OutlineColour = PanelColours.GetTextOutlineColour(chara.ColorType);
        Skill.SetText(unit.SkillRubyName);
    }

    private IEnumerator<Wait?> CoPlay(CharacterTalk? talk, float showDelay, float hideDelay, Func<bool>? ready)
    {
        if (showDelay > 0) yield return Wait.Seconds(showDelay);
        Anim?.Play("IN");
        if (ready is not null) yield return Wait.Until(ready);
        for (var left = hideDelay; left > 0 && !isSkipped; left -= World.DeltaTime) yield return null;
        yield return StartRoutine(CoPlayClosing(Anim));
        IsPlaying = false;
        if (talk is not null) seenLines.Add(talk);
        Node.SetActive(false);
    }

    // Breaks a long line in two at a pause within it, if there is one. Prefers pauses near the middle, and punctuation marks to plain spaces.
    private static string InTwoLines(string text)
    {
        if (text.Count(static letter => letter != ' ') <= MaxLineLength) return text;
        var gap = Enumerable.Range(1, text.Length - 2).Where(i => LineBreakRules.IsPause(text, i)).DefaultIfEmpty(0)
            .MinBy(i => Math.Abs(2 * i - text.Length) + (text[i] == ' ' ? 7 : 0));
        return gap == 0 ? text : text[..(gap + 1)].TrimEnd() + "\n" + text[(gap + 1)..].TrimStart();
    }
}
