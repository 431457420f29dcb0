using Rokkaku.Platform;
using Rokkaku.Platform.Animation;

namespace Rokkaku.Game.Battle.Scene;

/// <summary>A number that flies up: blue for scores, yellow for coins.</summary>
public sealed class DamagePopup : EngineBehaviour
{
    // A digit takes that much while the number swells.
    private const float HalfScreen = 314, DigitWidth = 34;

    /// <summary>Score and wish hang in the upper corner. What begins below this doesn't rise as far as them.</summary>
    private const float BelowSigns = 340, SignsEnd = -106;

    /// <summary>Numbers that are nearer than this lie on each other.</summary>
    private static readonly Vector2 Room = new(110, 42);

    public Label? Number;
    public Animator? Animator;
    public Colour ScoreColour = Colour.White, CoinColour = Colour.White;

    /// <summary>Set before showing.</summary>
    public Vector3 basePosition;

    public bool IsVisible => Node.IsActiveSelf;

    /// <summary>Coins are never hidden by damage.</summary>
    public bool HasCoins { get; private set; }

    public void ShowBlue(ulong number) => Show($"{number:n0}", ScoreColour, "RushDamage");

    public void ShowYellow(ulong number)
    {
        Show($"+{number:n0}", CoinColour, "NormalDamage");
        HasCoins = true;
    }

    public bool Covers(Vector3 place) => Math.Abs(place.X - basePosition.X) < Room.X && Math.Abs(place.Y - basePosition.Y) < Room.Y;

    protected override void Update()
    {
        if (Animator is null || Animator.NormalizedTime() >= 1) Node.SetActive(false);
    }

    private void Show(string number, Colour colour, string state)
    {
        HasCoins = false;
        Node.SetActive(true);
        Node.Position = basePosition;
        if (Number is { } label)
        {
            (label.Text, label.Colour) = (number, colour);
            // Large numbers stay on the screen and beside the signs.
            var half = label.Text.Length * DigitWidth / 2 * Node.LocalScale.X;
            var at = Node.LocalPosition;
            var (left, right) = ((at.Y > BelowSigns ? SignsEnd : -HalfScreen) + half, Math.Max(0, HalfScreen - half));
            Node.LocalPosition = at with { X = Math.Clamp(at.X, Math.Min(left, right), right) };
        }
        Animator?.Play(state);
    }
}
