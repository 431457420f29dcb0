using Rokkaku.Game.Characters;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.StoryCards;

/// <summary>The road up to the villain: a stone for each step, and the player's leader, who hops to the chosen stone.</summary>
public sealed class StoryCardIcon : CardStepsView
{
    private const float HopTime = 0.22f, HopHeight = 46, StampTime = 0.4f;

    /// <summary>The places for stones along the road, from near to far; Z is the scale.</summary>
    private static readonly Vector3[] StonePlaces =
    [
        new(-222, -147, 1), new(-94, -161, 1), new(36, -139, 0.98f), new(162, -121, 0.95f), new(218, -43, 0.88f),
        new(104, -9, 0.84f), new(-20, 3, 0.8f), new(-144, 33, 0.76f), new(-106, 107, 0.7f),
    ];

    public Node? StoneParent, Pawn;
    public CharaController? LeaderFigure;

    private readonly List<StoryCardMass> stones = [];
    private StoryCardCard parentPage = null!;
    private StoryCardSnapshot shownProgress = null!;
    private Routine? hopRoutine;
    private int pawnStep, pawnTargetStep;
    private bool showsResultUnderPawn;

    private StoryCardInfo Card => parentPage.Card;

    public override void Setup(StoryCardCard shown, StoryCardSnapshot was)
    {
        (parentPage, shownProgress) = (shown, was);
        pawnStep = pawnTargetStep = shownProgress.Step;
        var count = Math.Min(Card.GetMissionCount(), StonePlaces.Length);
        var template = ResourceManager.LoadAsset<Template>(nameof(StoryCardMass));
        // Far stones are created first, so that near ones are drawn in front of them.
        for (var step = count - 1; step >= 0; step--)
        {
            var stone = template!.Instantiate(StoneParent).Get<StoryCardMass>()!;
            stone.Node.GetOrAddRect().AnchoredPosition = GetStonePosition(step, count);
            stone.Node.LocalScale = new Vector3(StonePlaces[GetStonePlaceIndex(step, count)].Z);
            stone.Setup(this, step);
            stones.Insert(0, stone);
        }
        LeaderFigure?.Show(AppClient.Player.DeckFor(Card).leader_unit_id);
        Pawn?.SetActive(parentPage.IsPlayable && count > 0);
        ShowStoneStates();
        SetPawnPosition(pawnStep < count ? GetStonePosition(pawnStep, count) : default);
    }

    /// <summary>Tells the page that a step's stone is pressed, so that the player can also swipe to another page from there.</summary>
    public void PassPressToPage(PointerEvent pointer) => parentPage.StepPressStarted?.Invoke(pointer);

    public override void CancelClick() => stones.ForEach(static stone => stone.CancelClick());

    /// <summary>Selects a step, shows its mission, and sends the leader there.</summary>
    public void OnClicked(int step)
    {
        if (step == pawnTargetStep || parentPage.HasPendingResult) return;
        PlaySound(SoundId.SE_0010_OK);
        Card.progress.mission_idx = step;
        parentPage.SetMissionText(step);
        MoveTo(step);
    }

    /// <summary>Sends the leader to a step. A leader in mid-hop lands first, and then turns to the new goal.</summary>
    public void MoveTo(int step)
    {
        pawnTargetStep = step;
        if (hopRoutine is not { IsRunning: true }) hopRoutine = StartRoutine(CoHopToGoal());
    }

    /// <summary>
    /// Shows what the player has newly achieved on the step where the leader stands. Then the leader hops on to the present step, but never back:
    /// once the last villain is beaten, the present step can be an earlier one whose mission isn't fulfilled yet.
    /// </summary>
    public override IEnumerator<Wait?> CoShowProgress(StoryCardSnapshot now)
    {
        var before = GetStepResult(pawnStep);
        shownProgress = now;
        showsResultUnderPawn = GetStepResult(pawnStep) != before;
        ShowStoneStates();
        if (showsResultUnderPawn)
        {
            PlaySound(SoundId.SE_0570_EnemyBang);
            yield return Wait.Seconds(StampTime);
        }
        pawnTargetStep = Math.Max(pawnStep, now.Step);
        if (pawnTargetStep != pawnStep) yield return StartRoutine(CoHopToGoal());
    }

    internal StoryStepState GetStepState(int step)
    {
        if (!parentPage.IsPlayable || step >= shownProgress.UnlockedStepCount) return StoryStepState.Locked;
        return step == pawnStep && !showsResultUnderPawn ? StoryStepState.Current : GetStepResult(step);
    }

    /// <summary>Returns what the player has achieved on a step.</summary>
    private StoryStepState GetStepResult(int step) =>
        shownProgress.FulfilledMissionFlags.ElementAtOrDefault(step) ? StoryStepState.Gold
        : shownProgress.BeatenEnemyFlags.ElementAtOrDefault(step) ? StoryStepState.Won
        : StoryStepState.Open;

    /// <summary>Lets the leader hop from stone to stone to the target step, and look in the direction of each hop.</summary>
    private IEnumerator<Wait?> CoHopToGoal()
    {
        showsResultUnderPawn = false;
        var from = (Vector2)Pawn!.GetOrAddRect().AnchoredPosition;
        while (pawnStep != pawnTargetStep)
        {
            pawnStep += Math.Sign(pawnTargetStep - pawnStep);
            ShowStoneStates();
            var to = GetStonePosition(pawnStep, stones.Count);
            var scale = LeaderFigure?.Node.LocalScale ?? Vector3.One;
            LeaderFigure?.Node.LocalScale = scale with { X = MathF.Abs(scale.X) * (to.X < from.X ? 1 : -1) };
            for (var time = 0f; time < HopTime; time += Engine.GameDeltaTime)
            {
                var share = time / HopTime;
                SetPawnPosition(Vector2.Lerp(from, to, share) + new Vector2(0, HopHeight * 4 * share * (1 - share)));
                yield return null;
            }
            SetPawnPosition(from = to);
            PlaySound(SoundId.SE_0500_CharaJumping);
        }
    }

    private void ShowStoneStates() => stones.ForEach(static stone => stone.ShowState());

    private void SetPawnPosition(Vector2 place) => Pawn?.GetOrAddRect().AnchoredPosition = place;

    /// <summary>
    /// Returns the index in <see cref="StonePlaces"/> for a step. Several steps are spread over the whole road. A single one lies one place
    /// before the end, so that the leader doesn't hide the score or the number of victories above.
    /// </summary>
    private static int GetStonePlaceIndex(int step, int count) =>
        count < 2 ? StonePlaces.Length - 2 : (int)MathF.Round(step * (StonePlaces.Length - 1f) / (count - 1));

    private static Vector2 GetStonePosition(int step, int count) =>
        new(StonePlaces[GetStonePlaceIndex(step, count)].X, StonePlaces[GetStonePlaceIndex(step, count)].Y);
}
