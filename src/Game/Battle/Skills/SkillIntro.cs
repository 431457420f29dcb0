using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>The intro, main or ending animation of a skill. Without a template it counts as finished.</summary>
internal sealed class SkillIntro(Node parent, Template? template)
{
    private const string ExitState = "OUT";

    private Node? introNode;
    private Animator? introAnimator;

    public bool IsShowing => introNode is { IsActive: true };

    public bool IsDone => introAnimator is null || introAnimator.GetNormalizedTime() >= 1;

    /// <summary>Creates the nodes of the animation ahead of time, so that the battle doesn't stutter when it is shown.</summary>
    public void Prepare()
    {
        if (introNode is not null || EngineBehaviour.InstantiateTemplate(template, parent) is not { } made) return;
        (introNode, introAnimator) = (made, made.GetInChildren<Animator>(true));
        made.SetActive(false);
    }

    public bool Show()
    {
        Prepare();
        introNode?.SetActive(true);
        return introNode is not null;
    }

    /// <summary>Hides the animation. If it has a state "OUT", only starts this state, whose clip switches the node off at the end.</summary>
    public void Hide()
    {
        if (!IsShowing || introAnimator?.HasState(ExitState) != true) introNode?.SetActive(false);
        else if (!introAnimator.IsInState(ExitState)) introAnimator.Play(ExitState);
    }
}
