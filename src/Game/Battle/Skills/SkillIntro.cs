using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Battle.Skills;

/// <summary>An animation that a skill shows when it begins, while it runs or when it ends. Without a template it is over at once.</summary>
internal sealed class SkillIntro(Node parent, Template? template)
{
    private const string WayOut = "OUT";

    private Node? shown;
    private Animator? animator;

    public bool IsShowing => shown is { IsActive: true };

    public bool IsDone => animator is null || animator.NormalizedTime() >= 1;

    /// <summary>Makes its objects, so that the battle doesn't wait for them later.</summary>
    public void Prepare()
    {
        if (shown is not null || EngineBehaviour.InstantiateTemplate(template, parent) is not { } made) return;
        (shown, animator) = (made, made.GetInChildren<Animator>(true));
        made.SetActive(false);
    }

    public bool Show()
    {
        Prepare();
        shown?.SetActive(true);
        return shown is not null;
    }

    /// <summary>What has a way out takes it, and switches itself off at its end.</summary>
    public void Hide()
    {
        if (!IsShowing || animator?.HasState(WayOut) != true) shown?.SetActive(false);
        else if (!animator.IsState(WayOut)) animator.Play(WayOut);
    }
}
