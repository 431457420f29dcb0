using Rokkaku.Platform.Drawing;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Tutorial;

/// <summary>
/// The teacher of a new player's first hour: how far it has come, what she says at home, and what she points at. She is there until the
/// last step is done.
/// </summary>
public sealed class UITutorial : EngineBehaviour
{
    private const float RetryPause = 5, Margin = 44;

    /// <summary>What hangs beside her words, by the number of the message.</summary>
    private static readonly Dictionary<int, string> Pictures = new()
    {
        [500050] = "icon_heart",
        [500060] = "opening_house",
    };

    /// <summary>Glows around what is to be pressed.</summary>
    public Node? Light;

    /// <summary>What she asks for, until it is done.</summary>
    public Node? Task;

    /// <summary>What has to be pressed now.</summary>
    public Node? Lit { get => field.OrNull(); private set; }

    /// <summary>The steps in their order, as the server keeps them. The three battles are lessons.</summary>
    public enum StepId { Start = 1, Battle1 = 100, Battle2 = 200, Gacha = 300, Battle3 = 400, Mansion = 500, Completed = 9999 }

    public static StepId Step => (StepId)AppClient.AppOptions.TutorialStep;

    public bool IsGacha => Step == StepId.Gacha;

    public bool IsBattle3 => Step == StepId.Battle3;

    public bool IsMansion => Step == StepId.Mansion;

    /// <summary>Goes on by itself: what comes next doesn't wait for the server.</summary>
    public static void SetStep(StepId step) => AppClient.Instance.StartRoutine(CoSetStep(step));

    /// <summary>Until the server knows it, too; otherwise the next start would bring the step back.</summary>
    public static IEnumerator<Wait?> CoSetStep(StepId step)
    {
        AppClient.AppOptions.TutorialStep = (int)step;
        while (Step == step)
        {
            var report = WebApiManager.Post(new ApiTutorialProgress { tutorial_progress = (int)step });
            yield return Wait.Until(() => report.IsDone);
            if (report.StatusCode == WebApiStatus.OK) break;
            yield return Wait.Seconds(RetryPause);
        }
        // The house has got ready for a visit.
        if (step == StepId.Mansion) AppClient.Day.ReqWebApiInterval = 1;
    }

    /// <summary>Says something, and waits until it is read. In the house she stands aside.</summary>
    /// <param name="id">The step times 1000, and the number of its text.</param>
    /// <param name="picture">Hangs beside her words when they have none of their own.</param>
    public static Asked<TutorialPopup> PopupAndWait(int id, string? picture = null) => TutorialPopup.Show(
        Words(id), ResourceManager.LoadAsset<Sprite>(Pictures.GetValueOrDefault(id) ?? picture),
        id / 1000 == (int)StepId.Mansion ? "TeacherAside" : "TeacherPopup");

    /// <summary>Asks for something that can be done at once: nothing has to be closed first.</summary>
    public void Ask(int id)
    {
        Task?.SetText("Text", Words(id));
        Task?.SetActive(true);
    }

    /// <param name="at">Null when it has been pressed.</param>
    public void Point(Node? at)
    {
        Lit = at;
        Task?.SetActive(false);
        Light?.SetActive(at is not null);
        if (at is not null) PlaySound(SoundId.SE_1290_Attention);
        Follow();
    }

    /// <param name="place">From the middle of the screen.</param>
    /// <param name="size">Of what is to be touched there.</param>
    public void Point(Vector2 place, Vector2 size)
    {
        Point(null);
        Light?.SetActive(true);
        Light?.UseRect().AnchoredPosition = place;
        Light?.UseRect().SizeDelta = size + new Vector2(2 * Margin);
        PlaySound(SoundId.SE_1290_Attention);
    }

    protected override void Created() => Point(null);

    private static string Words(int id) => AppText.Common($"Tutorial{id / 1000}Text{id % 1000:0000}");

    protected override void LateUpdate() => Follow();

    /// <summary>Buttons slide in under the light.</summary>
    private void Follow()
    {
        if (Lit is not { } target || Light is null) return;
        Span<Vector3> corners = stackalloc Vector3[4];
        target.UseRect().GetWorldCorners(corners);
        Light.Position = ((corners[0] + corners[2]) / 2) with { Z = Light.Position.Z };
        Light.UseRect().SizeDelta = target.UseRect().Size + new Vector2(2 * Margin);
    }
}
