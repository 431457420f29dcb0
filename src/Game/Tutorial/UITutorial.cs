using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Tutorial;

/// <summary>
/// The teacher of the tutorial, as she appears outside the battles. She explains things, and highlights what has to be pressed.
/// This class also keeps track of the current step.
/// </summary>
public sealed class UITutorial : EngineBehaviour
{
    private const float ReportRetrySeconds = 5, Margin = 44;

    /// <summary>The pictures that appear with some of the teacher's messages, by the message's number.</summary>
    private static readonly Dictionary<int, string> MessagePictures = new()
    {
        [500050] = "icon_heart",
        [500060] = "opening_house",
    };

    /// <summary>The highlight around what has to be pressed.</summary>
    public Node? Highlight;

    /// <summary>The text that tells the player what to do.</summary>
    public Node? Instruction;

    /// <summary>The highlighted object, which the player has to press now.</summary>
    public Node? Target { get => field.OrNull(); private set; }

    /// <summary>The steps of the tutorial in their order, with the numbers that the server stores. The three battles are lessons.</summary>
    public enum StepId { Start = 1, Battle1 = 100, Battle2 = 200, Gacha = 300, Battle3 = 400, Mansion = 500, Completed = 9999 }

    public static StepId Step => (StepId)AppClient.AppOptions.TutorialStep;

    public bool IsGacha => Step == StepId.Gacha;

    public bool IsBattle3 => Step == StepId.Battle3;

    public bool IsMansion => Step == StepId.Mansion;

    /// <summary>Sets the current step without waiting for the server.</summary>
    public static void SetStep(StepId step) => AppClient.Instance.StartRoutine(CoSetStep(step));

    /// <summary>Sets the current step, and reports it until the server has stored it or another step has begun.</summary>
    public static IEnumerator<Wait?> CoSetStep(StepId step)
    {
        AppClient.AppOptions.TutorialStep = (int)step;
        while (Step == step)
        {
            var report = WebApiManager.Post(new ApiTutorialProgress { tutorial_progress = (int)step });
            yield return Wait.Until(() => report.IsDone);
            if (report.StatusCode == WebApiStatus.OK) break;
            yield return Wait.Seconds(ReportRetrySeconds);
        }
        // The player is about to see the house, so the server is asked for what is new there.
        if (step == StepId.Mansion) AppClient.ServerPoller.ReqWebApiInterval = 1;
    }

    /// <summary>
    /// Shows a message of the teacher. The returned wait ends when the player has closed it. During the tour of the house the screen stays bright.
    /// </summary>
    /// <param name="id">The number of the step times 1000, plus the number of the text.</param>
    /// <param name="picture">The picture that appears with the message, if the message has none of its own.</param>
    public static WindowWait<TutorialPopup> PopupAndWait(int id, string? picture = null) => TutorialPopup.Show(
        MessageText(id), ResourceManager.LoadAsset<Sprite>(MessagePictures.GetValueOrDefault(id) ?? picture),
        id / 1000 == (int)StepId.Mansion ? "TeacherAside" : "TeacherPopup");

    /// <summary>Tells the player what to do, without a window that would have to be closed first.</summary>
    public void ShowInstruction(int id)
    {
        Instruction?.SetText("Text", MessageText(id));
        Instruction?.SetActive(true);
    }

    /// <summary>Highlights an object that has to be pressed. Hides the instruction, so call <see cref="ShowInstruction"/> only afterwards.</summary>
    /// <param name="at">The object, or null to remove the highlight.</param>
    public void HighlightTarget(Node? at)
    {
        Target = at;
        Instruction?.SetActive(false);
        Highlight?.SetActive(at is not null);
        if (at is not null) PlaySound(SoundId.SE_1290_Attention);
        FollowTarget();
    }

    /// <summary>Highlights a place on the screen that has to be pressed, and hides the instruction.</summary>
    /// <param name="place">Its middle, measured from the middle of the screen.</param>
    /// <param name="size">The size of what has to be pressed there.</param>
    public void HighlightTarget(Vector2 place, Vector2 size)
    {
        HighlightTarget(null);
        Highlight?.SetActive(true);
        Highlight?.GetOrAddRect().AnchoredPosition = place;
        Highlight?.GetOrAddRect().SizeDelta = size + new Vector2(2 * Margin);
        PlaySound(SoundId.SE_1290_Attention);
    }

    protected override void OnCreated() => HighlightTarget(null);

    private static string MessageText(int id) => AppText.Common($"Tutorial{id / 1000}Text{id % 1000:0000}");

    protected override void LateUpdate() => FollowTarget();

    /// <summary>Keeps the highlight around its object, which may be moving, such as a button that slides in.</summary>
    private void FollowTarget()
    {
        if (Target is not { } target || Highlight is null) return;
        Span<Vector3> corners = stackalloc Vector3[4];
        target.GetOrAddRect().GetWorldCorners(corners);
        Highlight.WorldPosition = ((corners[0] + corners[2]) / 2) with { Z = Highlight.WorldPosition.Z };
        Highlight.GetOrAddRect().SizeDelta = target.GetOrAddRect().Size + new Vector2(2 * Margin);
    }
}
