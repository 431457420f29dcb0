using Rokkaku.Game.Battle.Board;
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Lessons;

/// <summary>Shows the teacher of the lessons, what she says, and what she points at. She is Hinoko with glasses.</summary>
public sealed class LessonView : EngineBehaviour
{
    private const float TitleTime = 2, PraiseTime = 1.1f, HoldTint = 0.35f, HighTask = 224, ReadingTime = 4, WalkTime = 0.2f,
        UsualWords = -86, HighWords = 20, SmallSize = 0.54f;

    private static readonly Vector3 TeacherOffsetOnFeverGauge = new(-84, 47, 0);

    /// <summary>The sheet with the title of the lesson.</summary>
    public Node? TitleCard;
    public Label? LessonTitle, LessonSubtitle;

    /// <summary>The teacher's explanation: herself with her text, the dark background, and the card with a picture.</summary>
    public Node? Explanation, Dark, PictureCard;
    public Label? Text, ShortText;
    public Image? Picture;

    /// <summary>The task, with the teacher who shows it, and the praise when it is done.</summary>
    public Node? Task, PraiseRoot;
    public Label? TaskText;

    /// <summary>One highlight for each <see cref="ScreenPart"/> except None, in the same order.</summary>
    public Node?[] PartHighlights = [];
    public BoardSpotlight? Spotlight;
    public Node?[] PieceMarks = [];
    public Node? TargetMark;
    public LessonPointer? Pointer;

    private string currentTaskText = "";
    private bool isRead, isTeacherOnFeverGauge;
    private float teacherWalkProgress;
    private double readingEndTime;
    private PuzzleStage? stage;

    public enum ScreenPart { None, Villain, Pair, Leader, Life, Clock, FeverGauge, Kept }

    private enum ButtonId { Ok }

    public IEnumerator<Wait?> CoShowTitle(string title, string subtitle)
    {
        LessonTitle?.Text = AppText.Common(title);
        LessonSubtitle?.Text = AppText.Common(subtitle);
        TitleCard?.SetActive(true);
        PlaySound(SoundId.SE_0520_Ready);
        yield return Wait.Seconds(TitleTime);
        TitleCard?.SetActive(false);
    }

    /// <summary>Shows a text until the player has closed it.</summary>
    public IEnumerator<Wait?> CoShowText(string text, string picture, ScreenPart about)
    {
        Task?.SetActive(false);
        PraiseRoot?.SetActive(false);
        ClearHighlights();
        HighlightPart(about);
        ChooseBalloon(about == ScreenPart.Kept)?.Text = AppText.Common(text);
        PictureCard?.SetActive(false);
        PictureCard?.SetActive(picture != "");
        Picture.ShowPictureIfFound(picture);
        Dark?.SetActive(about == ScreenPart.None);
        // At her usual place, the teacher would hide the leader and a part of the fever gauge. So she stands higher up while she talks about these.
        PlaceTeacher(isTeacherOnFeverGauge: about is ScreenPart.Pair or ScreenPart.Leader or ScreenPart.FeverGauge);
        Explanation?.SetActive(true);
        InputManager.RestartEarlyClickGuard();
        PlaySound(SoundId.SE_1220_TalkCutIn2);
        isRead = Explanation is null;
        BackKey.ForWorld(World).Register(this);
        while (!isRead) yield return null;
        BackKey.ForWorld(World).Unregister(this);
        InputManager.RestartEarlyClickGuard();
        ClearHighlights();
    }

    /// <summary>Shows a task, with the teacher beside it.</summary>
    /// <param name="text">The key of the text.</param>
    /// <param name="isHigh">Whether to show it over the board, so that the cards of leader and partner stay visible.</param>
    public void ShowTask(string text, bool isHigh = false)
    {
        Task?.LocalPosition = new Vector3(0, isHigh ? HighTask : 0, 0);
        ShowTaskText(currentTaskText = AppText.Common(text));
    }

    /// <summary>Shows a remark about what the player has just done, in place of the task, for a few seconds at most.</summary>
    public void ShowRemark(string text, params object[] args) => ShowTaskText(AppText.Common(text, args));

    public void HighlightPart(ScreenPart part)
    {
        for (var i = 0; i < PartHighlights.Length; i++) PartHighlights[i]?.SetActive(i == (int)part - 1);
    }

    /// <summary>Darkens the screen except for the given group, the piece to move or tap, and its target. Also marks these.</summary>
    public void HighlightMove(PuzzleStage stage, HexSpace[] group, HexSpace from, HexSpace to)
    {
        this.stage = stage;
        Spotlight?.Node.SetActive(true);
        Spotlight?.SetSpaces(stage.Board.HexList.Select(space => (space.Node.WorldPosition, group.Contains(space) || space == from || space == to)));
        MarkMove(group, from, to);
    }

    /// <summary>Shows a possible move, with the task or a recent remark. The player may make another move instead.</summary>
    public void SuggestMove(HexSpace[] group, HexSpace from, HexSpace to)
    {
        if (World.Time > readingEndTime) TaskText?.Text = currentTaskText;
        Task?.SetActive(true);
        MarkMove(group, from, to);
    }

    /// <summary>
    /// Hides the marks on the board. Also hides the task or remark if there was enough time to read it; otherwise call this again later.
    /// </summary>
    /// <param name="isDone">Whether the task is done or the remark outdated. Then the text is hidden at once.</param>
    public void HideTask(bool isDone = false)
    {
        HideMarks();
        if (isDone) readingEndTime = 0;
        if (World.Time > readingEndTime) Task?.SetActive(false);
    }

    public void ClearHighlights()
    {
        HighlightPart(ScreenPart.None);
        Spotlight?.Node.SetActive(false);
        HideMarks();
    }

    /// <summary>Praises the player: the teacher jumps for joy. Hides the task and all highlights.</summary>
    public void Praise()
    {
        ClearHighlights();
        StartRoutine(CoPraise());
    }

    protected override void OnCreated()
    {
        BindButtons<ButtonId>(Node, _ => isRead = true);
        // The teacher also explains things while the game is paused, so her animations must continue.
        foreach (var animator in Node.GetAllInChildren<Animator>(includeInactive: true)) animator.IgnoresTimeScale = true;
        foreach (var player in Node.GetAllInChildren<ClipPlayer>(includeInactive: true)) player.IgnoresTimeScale = true;
        ClearHighlights();
    }

    protected override void Update()
    {
        if (Explanation is { IsActiveSelf: true } && InputManager.TryTakeBackKeyFor(this)) isRead = true;
        if (teacherWalkProgress != (isTeacherOnFeverGauge ? 1 : 0)) AdvanceTeacherWalk(World.RawDeltaTime / WalkTime);
        // The spotlight darkens the screen less while the player holds a piece.
        if (Spotlight is { IsActive: true } && stage is not null)
            Spotlight.Tint = Spotlight.Tint with { A = stage.BoardInput.IsDraggingSpace ? HoldTint : 0.78f };
    }

    /// <summary>Hides a text that the player has closed, unless the lesson has shown the next one in the same frame.</summary>
    protected override void LateUpdate()
    {
        if (isRead) Explanation?.SetActive(false);
    }

    private void ShowTaskText(string words)
    {
        TaskText?.Text = words;
        readingEndTime = World.Time + ReadingTime;
        Task?.SetActive(false);
        Task?.SetActive(true);
    }

    /// <param name="isShort">Whether to use the balloon for a few words about something on the board.</param>
    private Label? ChooseBalloon(bool isShort)
    {
        Text?.Node.Parent?.SetActive(false);
        ShortText?.Node.Parent?.SetActive(false);
        var chosen = isShort ? ShortText : Text;
        chosen?.Node.Parent?.SetActive(true);
        return chosen;
    }

    /// <param name="isTeacherOnFeverGauge">Whether the teacher stands on the fever gauge. There she is smaller, and her balloon is higher up.</param>
    private void PlaceTeacher(bool isTeacherOnFeverGauge)
    {
        if (Explanation is not { } words) return;
        this.isTeacherOnFeverGauge = isTeacherOnFeverGauge;
        AdvanceTeacherWalk(words.IsActiveSelf ? 0 : 1);
        words.FindByPath("Balloon")?.LocalPosition = new Vector3(0, isTeacherOnFeverGauge ? HighWords : UsualWords, 0);
        words.FindByPath("Ok")?.GetOrAddRect().AnchoredPosition = new Vector2(170, ShortText?.Node.Parent is { IsActiveSelf: true } ? -420 : -267);
    }

    /// <summary>Moves the teacher towards her usual place or towards the fever gauge, by a share of the way between them.</summary>
    private void AdvanceTeacherWalk(float by)
    {
        teacherWalkProgress = Math.Clamp(teacherWalkProgress + (isTeacherOnFeverGauge ? by : -by), 0, 1);
        var side = Explanation?.FindByPath("Side");
        side?.LocalPosition = teacherWalkProgress * TeacherOffsetOnFeverGauge;
        side?.LocalScale = new Vector3(float.Lerp(1, SmallSize, teacherWalkProgress));
    }

    private IEnumerator<Wait?> CoPraise()
    {
        Task?.SetActive(false);
        PlaySound(SoundId.SE_0150_Happy);
        PraiseRoot?.SetActive(true);
        yield return Wait.Seconds(PraiseTime);
        PraiseRoot?.SetActive(false);
    }

    /// <summary>Marks the given group, the piece to move or tap, and its target.</summary>
    private void MarkMove(HexSpace[] group, HexSpace from, HexSpace to)
    {
        HexSpace[] lit = [.. group, from];
        for (var i = 0; i < PieceMarks.Length; i++)
        {
            PieceMarks[i]?.SetActive(i < lit.Length);
            if (i < lit.Length) PlaceMark(PieceMarks[i], lit[i]);
        }
        TargetMark?.SetActive(true);
        PlaceMark(TargetMark, to);
        Pointer?.ShowMove(from.Node.WorldPosition, to.Node.WorldPosition);
    }

    private void HideMarks()
    {
        foreach (var rim in PieceMarks) rim?.SetActive(false);
        TargetMark?.SetActive(false);
        Pointer?.Hide();
    }

    private static void PlaceMark(Node? sign, HexSpace space)
    {
        if (sign is not null) sign.WorldPosition = space.Node.WorldPosition with { Z = sign.WorldPosition.Z };
    }
}
