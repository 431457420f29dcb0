using Rokkaku.Platform;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A number that pops up: damage, or coins in yellow.</summary>
public sealed class DamagePopup : EngineBehaviour
{
    // How far numbers may reach from the middle of the screen, and the width of a digit while the number is at its largest.
    private const float HalfScreen = 314, DigitWidth = 34;

    /// <summary>The height above which numbers would rise into the signs for score and mission, and the right edge of these signs.</summary>
    private const float ScoreAndMissionBottom = 340, ScoreAndMissionRight = -106;

    /// <summary>Two numbers that are closer to each other than this count as overlapping.</summary>
    private static readonly Vector2 OverlapDistance = new(110, 42);

    public Label? Number;
    public Animator? Animator;
    public Colour ScoreColour = Colour.White, CoinColour = Colour.White;

    /// <summary>Where the number should appear. Set this before showing it.</summary>
    public Vector3 basePosition;

    public bool IsVisible => Node.IsActiveSelf;

    /// <summary>Whether this shows coins. They are drawn in front of damage.</summary>
    public bool HasCoins { get; private set; }

    public void ShowBlue(ulong number) => Show($"{number:n0}", ScoreColour, "RushDamage");

    public void ShowYellow(ulong number)
    {
        Show($"+{number:n0}", CoinColour, "NormalDamage");
        HasCoins = true;
    }

    public bool Overlaps(Vector3 place) =>
        Math.Abs(place.X - basePosition.X) < OverlapDistance.X && Math.Abs(place.Y - basePosition.Y) < OverlapDistance.Y;

    protected override void Update()
    {
        if (Animator is null || Animator.GetNormalizedTime() >= 1) Node.SetActive(false);
    }

    private void Show(string number, Colour colour, string state)
    {
        HasCoins = false;
        Node.SetActive(true);
        Node.WorldPosition = basePosition;
        if (Number is { } label)
        {
            (label.Text, label.Colour) = (number, colour);
            // Keeps the number on the screen and, as far as it fits, away from the score and the mission in the upper left corner.
            var half = label.Text.Length * DigitWidth / 2 * Node.LocalScale.X;
            if (half > HalfScreen) (Node.LocalScale, half) = (Node.LocalScale * (HalfScreen / half), HalfScreen);
            var at = Node.LocalPosition;
            var (left, right) = ((at.Y > ScoreAndMissionBottom ? ScoreAndMissionRight : -HalfScreen) + half, Math.Max(0, HalfScreen - half));
            Node.LocalPosition = at with { X = Math.Clamp(at.X, Math.Min(left, right), right) };
        }
        Animator?.Play(state);
    }
}
