using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;

namespace Rokkaku.Game.StoryCards.Rankings;

/// <summary>A staircase of loudspeakers. Each step shows places in the ranking and their main prize. The player's leader stands on one.</summary>
public sealed class RankingPrizeStairs : EngineBehaviour
{
    private const float RiseTime = 0.15f, HopTime = 0.25f, HopHeight = 60;

    /// <summary>How far each step rises. At first, the sheet with the list of players hides the step and any figure on it.</summary>
    private const float RiseHeight = 460;

    private readonly List<(Node Node, Vector2 Place)> steps = [];
    private int ownStepIndex = -1;

    public void Show(RankingInfo ranking)
    {
        var tiers = ranking.story_card_info?.m_score_attack_ranking ?? [];
        if (steps.Count == 0) FindSteps();
        foreach (var (tier, step) in steps.Index()) ShowTierOnStep(step.Node, tiers.ElementAtOrDefault(tier));
        ownStepIndex = ranking.player_ranking is { entry_flag: true, ranking: > 0 } player
            ? Array.FindIndex(tiers, tier => player.ranking <= tier.Param1)
            : -1;
        Node.FindDeep("Leader")?.Get<CharaController>()?.Show(AppClient.Player.LeaderCharaID);
        foreach (var (tier, step) in steps.Index()) step.Node.ShowPart("Glow", tier == ownStepIndex);
        // The highest and the lowest step have a figure of their own. It is hidden if the player's leader stands there.
        Node.ShowPart("First", ownStepIndex != 0);
        Node.ShowPart("Last", PlayerStepIndex != steps.Count - 1);
        MoveLeader(steps[PlayerStepIndex].Place);
    }

    protected override void OnEnabled()
    {
        if (steps.Count > 0) StartRoutine(CoRaiseSteps());
    }

    /// <summary>The index of the step where the leader ends up. Players without a place in the ranking get the lowest step, the last one.</summary>
    private int PlayerStepIndex => ownStepIndex < 0 ? steps.Count - 1 : ownStepIndex;

    private void FindSteps()
    {
        while (Node.FindByPath($"Step{steps.Count + 1}") is { } step) steps.Add((step, step.GetOrAddRect().AnchoredPosition));
    }

    private static void ShowTierOnStep(Node step, M_ScoreAttackRanking? tier)
    {
        step.SetActive(tier is not null);
        var reward = ResourceManager.RewardDatabase.GetReward(tier?.RewardId1 ?? 0);
        step.SetText("Places", tier?.Description);
        step.SetRewardIcon("Icon", reward);
        step.SetText("Count", AppText.Common("TimesPrefix") + (reward?.Num ?? 0).ToString("N0", CultureInfo.InvariantCulture));
    }

    /// <summary>Raises the steps of the staircase one after the other, then lets the leader hop up to the player's step.</summary>
    private IEnumerator<Wait?> CoRaiseSteps()
    {
        foreach (var (step, place) in steps) step.GetOrAddRect().AnchoredPosition = place - new Vector2(0, RiseHeight);
        Node.ShowPart("Own", false);
        foreach (var (step, place) in steps.AsEnumerable().Reverse())
        {
            for (var time = 0f; time < RiseTime; time += World.DeltaTime)
            {
                step.GetOrAddRect().AnchoredPosition = place - new Vector2(0, RiseHeight * (1 - time / RiseTime));
                yield return null;
            }
            step.GetOrAddRect().AnchoredPosition = place;
        }
        // The leader jumps up from behind the sheet, and skips the lowest step if a figure stands there.
        var firstStep = Math.Max(PlayerStepIndex, steps.Count - 2);
        MoveLeader(steps[firstStep].Place - new Vector2(0, RiseHeight));
        Node.ShowPart("Own", true);
        for (var step = firstStep; step >= PlayerStepIndex; step--) yield return StartRoutine(CoHop(steps[step].Place));
    }

    private IEnumerator<Wait?> CoHop(Vector2 to)
    {
        var from = (Vector2)Node.FindByPath("Own")!.GetOrAddRect().AnchoredPosition;
        PlaySound(SoundId.SE_0500_CharaJumping);
        for (var time = 0f; time < HopTime; time += World.DeltaTime)
        {
            var share = time / HopTime;
            MoveLeader(Vector2.Lerp(from, to, share) + new Vector2(0, HopHeight * 4 * share * (1 - share)));
            yield return null;
        }
        MoveLeader(to);
    }

    private void MoveLeader(Vector2 place) => Node.FindByPath("Own")?.GetOrAddRect().AnchoredPosition = place;
}
