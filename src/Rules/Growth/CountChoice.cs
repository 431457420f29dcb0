namespace Rokkaku.Rules.Growth;

/// <summary>How many of something the player will spend. Two arrows change it, the faster the longer one is held.</summary>
/// <param name="owned">No more than these.</param>
/// <param name="haste">The step that a held arrow comes to.</param>
public sealed class CountChoice(int owned, int haste)
{
    public const int UsualHaste = 10;
    public const int GreatHaste = 30;
    private const float SecondsToFullHaste = 2;

    public int Owned => owned;

    public int Count { get; private set; }

    public bool CanLess => Count > 0;

    public bool CanMore => Count < owned;

    /// <param name="heldSeconds">For how long the arrow has been held.</param>
    public void Less(float heldSeconds) => Set(Count - StepOf(heldSeconds));

    /// <inheritdoc cref="Less"/>
    public void More(float heldSeconds) => Set(Count + StepOf(heldSeconds));

    public void Set(int count) => Count = Math.Clamp(count, 0, owned);

    private int StepOf(float heldSeconds)
    {
        var share = Math.Min(heldSeconds, SecondsToFullHaste) / SecondsToFullHaste;
        return (int)((1 - MathF.Cos(share * MathF.PI / 2)) * haste) + 1;
    }
}
