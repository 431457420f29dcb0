using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises a character with tickets: the player chooses how many, the bar fills, and new levels are cheered.</summary>
public abstract class TicketWindowBase : RaiseWindowBase
{
    private const float CheerTime = 0.5f;

    public CharaController? CharacterFigure;
    public CommonGauge? Gauge;

    public Node[] NodesWhileChoosing = [], NodesWhileFilling = [];

    private bool isSkipped;

    /// <summary>The prefix of the text keys that this base class uses.</summary>
    protected abstract string TextKeyPrefix { get; }

    protected abstract bool HasChosen { get; }

    protected virtual bool CanSkip => false;

    protected abstract ExpBarAnimation CreateExpBarAnimation();

    protected abstract ApiCall Send();

    // Notes a press that skips the filling of the bar. Checked in each frame, so that a press while a new level is cheered counts, too.
    protected override void Update()
    {
        base.Update();
        isSkipped |= CanSkip && InputManager.WasPressedThisFrame;
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        CharacterFigure?.Show(Unit.UnitId);
    }

    protected virtual void ShowLevel(int level, float rate)
    {
        Node.SetText("Level", $"{level}");
        Node.SetButtonBright("Spend", HasChosen);
        Gauge?.SetGaugeRate(rate);
    }

    /// <summary>Hides the Spend button, and shows why nothing can be spent.</summary>
    protected void DisableSpending(string reason)
    {
        Node.SetText("Why", AppText.Common(TextKeyPrefix + reason));
        HideSpendButton();
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        var question = HasChosen
            ? Windows.Ask(new DialogInfo(AppText.Common(TextKeyPrefix + "Confirm")))
            : Windows.ShowNotice(AppText.Common(TextKeyPrefix + "EnterNumber"));
        yield return question;
        if (!HasChosen || question.Answer != 1) yield break;
        Array.ForEach(NodesWhileChoosing, static part => part.SetActive(false));
        Array.ForEach(NodesWhileFilling, static part => part.SetActive(true));
        yield return StartRoutine(CoFillBar(CreateExpBarAnimation()));
        var sent = Send();
        yield return Wait.Until(() => sent.IsDone);
        Close(sent.StatusCode == WebApiStatus.OK ? 1 : 0);
    }

    private IEnumerator<Wait?> CoFillBar(ExpBarAnimation climb)
    {
        isSkipped = false;
        while (!climb.IsDone)
        {
            var isHigher = false;
            using (PlayLoopingSound(SoundId.SE_0130_GainExp))
                while (!isHigher && !climb.IsDone)
                {
                    isHigher = isSkipped ? climb.Finish() : climb.Advance(World.DeltaTime);
                    ShowLevel(climb.Level, climb.FilledShare);
                    yield return null;
                }
            if (isHigher) yield return StartRoutine(CoCheer());
        }
        yield return Wait.Seconds(CheerTime);
    }

    private IEnumerator<Wait?> CoCheer()
    {
        PlaySound(SoundId.SE_0140_LvUp);
        CharacterFigure?.PlayMotion(ECharaMotion.Happy, 0);
        Node.ShowPart("Cheer", false);
        Node.ShowPart("Cheer");
        yield return Wait.Seconds(CheerTime);
    }
}
