using System.Numerics;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Ui;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>The length of the chain, shown where the last group was found.</summary>
public sealed class ComboPopup : EngineBehaviour
{
    /// <summary>How far from the middle it can be read.</summary>
    private const float Reach = 190;

    public Label? Number;
    public Animator? Animator;
    public Node? SpecialImage;

    /// <summary>Chain lengths that get a picture of their own.</summary>
    public List<int> SpecialCounts = [];
    public float HideAnimDuration = 0.3f;

    public bool IsPlayingHide { get; private set; }

    public void ShowCombo(int count, Vector3 position)
    {
        Node.Position = position with { X = Math.Clamp(position.X, -Reach, Reach) };
        var isSpecial = SpecialCounts.Contains(count);
        if (Number is { } label) label.Text = count.ToString();
        SpecialImage?.SetActive(isSpecial);
        Play(isSpecial ? "SpecialNum" : "NormalNum", 1);
        Play("IN", 1);
        IsPlayingHide = false;
    }

    public void StartHide(float secondsLeft)
    {
        Play("OUT", secondsLeft > 0 ? HideAnimDuration / secondsLeft : 1, secondsLeft > 0 ? 0 : 1);
        IsPlayingHide = true;
    }

    private void Play(string state, float speed, float time = 0)
    {
        if (Animator is not { } animator || !animator.HasState(state)) return;
        animator.Speed = speed;
        animator.Play(state, -1, time);
    }
}
