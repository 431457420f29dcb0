using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows the length of the chain: usually first in front of the latest group, then at <see cref="RestPlace"/>.</summary>
public sealed class ComboPopup : EngineBehaviour
{
    /// <summary>How far to the left or right of the screen's middle the number may be when it appears in front of a group.</summary>
    private const float MaxDistanceFromMiddle = 190;

    /// <summary>How fast the number moves to its rest place. On the way it can cross the villain's name, so it must be quick.</summary>
    private const float MoveSpeed = 20;

    public Label? Number;
    public Animator? Animator;
    public Node? SpecialChainNode;

    /// <summary>Chain lengths for which a special picture is shown.</summary>
    public List<int> SpecialChainLengths = [];
    public float HideAnimDuration = 0.3f;

    /// <summary>Where the number moves after a moment, so that it covers no piece.</summary>
    public Vector2 RestPlace;
    public float MoveDelay = 0.45f;

    private float secondsUntilMove;

    public bool IsPlayingHide { get; private set; }

    /// <param name="isAside">If set, the number appears at its rest place at once, so that it doesn't cover groups that grow in a fever.</param>
    public void ShowCombo(int count, Vector3 position, bool isAside = false)
    {
        Node.WorldPosition = position;
        var at = Node.LocalPosition;
        Node.LocalPosition = isAside ? new Vector3(RestPlace, at.Z) : at with { X = Math.Clamp(at.X, -MaxDistanceFromMiddle, MaxDistanceFromMiddle) };
        secondsUntilMove = MoveDelay;
        var isSpecial = SpecialChainLengths.Contains(count);
        Number?.Text = count.ToString();
        SpecialChainNode?.SetActive(isSpecial);
        PlayState(isSpecial ? "SpecialNum" : "NormalNum", 1);
        ShowAgain();
    }

    /// <summary>Shows the number again where it is, after <see cref="StartHide"/>.</summary>
    public void ShowAgain()
    {
        PlayState("IN", 1);
        IsPlayingHide = false;
    }

    public void StartHide(float secondsLeft)
    {
        PlayState("OUT", secondsLeft > 0 ? HideAnimDuration / secondsLeft : 1, secondsLeft > 0 ? 0 : 1);
        IsPlayingHide = true;
    }

    protected override void Update()
    {
        if ((secondsUntilMove -= World.DeltaTime) > 0 || IsPlayingHide) return;
        var at = Node.LocalPosition;
        Node.LocalPosition = Vector3.Lerp(at, new Vector3(RestPlace, at.Z), Math.Min(1, World.DeltaTime * MoveSpeed));
    }

    private void PlayState(string state, float speed, float time = 0)
    {
        if (Animator is not { } animator || !animator.HasState(state)) return;
        animator.Speed = speed;
        animator.Play(state, -1, time);
    }
}
