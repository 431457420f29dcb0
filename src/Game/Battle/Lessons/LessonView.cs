using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>The teacher, what she says, and what she points at. She is seven and has borrowed the glasses.</summary>
public sealed class LessonView : EngineBehaviour
{
    private const float TitleTime = 2, PraiseTime = 1.1f, HoldTint = 0.35f, HighTask = 224, Reading = 4, WalkTime = 0.2f,
        UsualWords = -86, HighWords = 20, SmallSize = 0.54f;

    private static readonly Vector3 OnFlags = new(-84, 47, 0);

    /// <summary>The sheet with the name of the lesson.</summary>
    public Node? Card;
    public Label? Title, Subtitle;

    /// <summary>She comes near to explain; the picture hangs on strings.</summary>
    public Node? Words, Dark, PictureCard;
    public Label? Text, ShortText;
    public Image? Picture;

    /// <summary>She stands aside while there is something to do.</summary>
    public Node? Task, Good;
    public Label? TaskText;

    /// <summary>In the order of the enumeration, from the villain on.</summary>
    public Node?[] Spots = [];
    public LitWindows? Windows;
    public Node?[] Rims = [];
    public Node? Aim;
    public LessonHand? Hand;

    private string task = "";
    private bool isRead, isFlags;
    private float way;
    private double readUntil;
    private PuzzleStage? stage;

    public enum Spot { None, Villain, Pair, Leader, Life, Clock, Flags, Kept }

    private enum Button { Ok }

    public IEnumerator<Wait?> CoTitle(string title, string subtitle)
    {
        Title?.Text = AppText.Common(title);
        Subtitle?.Text = AppText.Common(subtitle);
        Card?.SetActive(true);
        PlaySound(SoundId.SE_0520_Ready);
        yield return Wait.Seconds(TitleTime);
        Card?.SetActive(false);
    }

    /// <summary>Until the player has understood.</summary>
    public IEnumerator<Wait?> CoTell(string text, string picture, Spot about)
    {
        Task?.SetActive(false);
        Good?.SetActive(false);
        Unlight();
        Point(about);
        ChooseBalloon(about == Spot.Kept)?.Text = AppText.Common(text);
        PictureCard?.SetActive(false);
        PictureCard?.SetActive(picture != "");
        Picture.Show(picture);
        Dark?.SetActive(about == Spot.None);
        // She must not hide what she talks about.
        StandOn(isFlags: about is Spot.Pair or Spot.Leader or Spot.Flags);
        Words?.SetActive(true);
        InputManager.Unsettle();
        PlaySound(SoundId.SE_1220_TalkCutIn2);
        isRead = Words is null;
        BackKey.Of(World).SignOn(this);
        while (!isRead) yield return null;
        BackKey.Of(World).SignOff(this);
        InputManager.Unsettle();
        Unlight();
    }

    /// <summary>Stands aside with something to do.</summary>
    /// <param name="text">The name of the text.</param>
    /// <param name="isHigh">She leaves the cards below free.</param>
    public void Ask(string text, bool isHigh = false)
    {
        Task?.LocalPosition = new Vector3(0, isHigh ? HighTask : 0, 0);
        Say(task = AppText.Common(text));
    }

    /// <summary>A word about what the player has just done; afterwards the task holds again.</summary>
    public void Advise(string text, params object[] args) => Say(AppText.Common(text, args));

    public void Point(Spot spot)
    {
        for (var i = 0; i < Spots.Length; i++) Spots[i]?.SetActive(i == (int)spot - 1);
    }

    /// <summary>Everything else steps back: these wait, one has to come from here to there.</summary>
    public void Light(PuzzleStage stage, HexSpace[] group, HexSpace from, HexSpace to)
    {
        this.stage = stage;
        Windows?.Node.SetActive(true);
        Windows?.Light(stage.Board.HexList.Select(space => (space.Node.Position, group.Contains(space) || space == from || space == to)));
        Mark(group, from, to);
    }

    /// <summary>Helps somebody who could do it by now, and may do something else.</summary>
    public void Show(HexSpace[] group, HexSpace from, HexSpace to)
    {
        if (World.Time > readUntil) TaskText?.Text = task;
        Task?.SetActive(true);
        Mark(group, from, to);
    }

    /// <summary>Leaves the board to the player, as soon as her words are read.</summary>
    /// <param name="isDone">What she asked for has happened already.</param>
    public void StepAside(bool isDone = false)
    {
        Unmark();
        if (isDone) readUntil = 0;
        if (World.Time > readUntil) Task?.SetActive(false);
    }

    public void Unlight()
    {
        Point(Spot.None);
        Windows?.Node.SetActive(false);
        Unmark();
    }

    /// <summary>Well done: she jumps for joy.</summary>
    public void Praise()
    {
        Unlight();
        StartRoutine(CoPraise());
    }

    protected override void Created()
    {
        Bind<Button>(Node, _ => isRead = true);
        // She also explains while the game's time stands.
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IsUnscaled = true;
        foreach (var player in Node.GetAllInChildren<ClipPlayer>(includeInactive: true)) player.IsUnscaled = true;
        Unlight();
    }

    protected override void Update()
    {
        if (Words is { IsActiveSelf: true } && InputManager.IsBackKeyFor(this)) isRead = true;
        if (way != (isFlags ? 1 : 0)) Walk(World.RawDeltaTime / WalkTime);
        // Whoever holds the piece sees where it goes.
        if (Windows is { IsActive: true } && stage is not null)
            Windows.Tint = Windows.Tint with { A = stage.Hand.IsDraggingSpace ? HoldTint : 0.78f };
    }

    /// <summary>Whoever has more to say has begun by now, and stays.</summary>
    protected override void LateUpdate()
    {
        if (isRead) Words?.SetActive(false);
    }

    private void Say(string words)
    {
        TaskText?.Text = words;
        readUntil = World.Time + Reading;
        Task?.SetActive(false);
        Task?.SetActive(true);
    }

    /// <param name="isShort">A few words, about something in the middle of the board.</param>
    private Label? ChooseBalloon(bool isShort)
    {
        Text?.Node.Parent?.SetActive(false);
        ShortText?.Node.Parent?.SetActive(false);
        var chosen = isShort ? ShortText : Text;
        chosen?.Node.Parent?.SetActive(true);
        return chosen;
    }

    /// <param name="isFlags">Whole and small she fits on their string, below a balloon that makes room. The button stays where it always is.</param>
    private void StandOn(bool isFlags)
    {
        if (Words is not { } words) return;
        this.isFlags = isFlags;
        Walk(words.IsActiveSelf ? 0 : 1);
        words.Find("Balloon")?.LocalPosition = new Vector3(0, isFlags ? HighWords : UsualWords, 0);
        words.Find("Ok")?.UseRect().AnchoredPosition = new Vector2(170, ShortText?.Node.Parent is { IsActiveSelf: true } ? -420 : -267);
    }

    /// <summary>From where she stood to where she belongs now.</summary>
    private void Walk(float by)
    {
        way = Math.Clamp(way + (isFlags ? by : -by), 0, 1);
        var side = Words?.Find("Side");
        side?.LocalPosition = way * OnFlags;
        side?.LocalScale = new Vector3(float.Lerp(1, SmallSize, way));
    }

    private IEnumerator<Wait?> CoPraise()
    {
        Task?.SetActive(false);
        PlaySound(SoundId.SE_0150_Happy);
        Good?.SetActive(true);
        yield return Wait.Seconds(PraiseTime);
        Good?.SetActive(false);
    }

    /// <summary>Who waits, who is to come, and the way.</summary>
    private void Mark(HexSpace[] group, HexSpace from, HexSpace to)
    {
        HexSpace[] lit = [.. group, from];
        for (var i = 0; i < Rims.Length; i++)
        {
            Rims[i]?.SetActive(i < lit.Length);
            if (i < lit.Length) Put(Rims[i], lit[i]);
        }
        Aim?.SetActive(true);
        Put(Aim, to);
        Hand?.Guide(from.Node.Position, to.Node.Position);
    }

    private void Unmark()
    {
        foreach (var rim in Rims) rim?.SetActive(false);
        Aim?.SetActive(false);
        Hand?.Rest();
    }

    private static void Put(Node? sign, HexSpace space)
    {
        if (sign is not null) sign.Position = space.Node.Position with { Z = sign.Position.Z };
    }
}
