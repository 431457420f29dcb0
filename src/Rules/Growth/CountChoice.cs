namespace Rokkaku.Rules.Growth;

/// <summary>How many tickets or orbs the player chooses to spend. A plus and a minus button change this, faster the longer they are held.</summary>
/// <param name="owned">The number that the player has, and the most that can be chosen.</param>
/// <param name="haste">By how much the step, which is 1 at first, can grow while a button is held.</param>
public sealed class CountChoice(int owned, int haste)
{
    public const int NormalHoldStepGrowth = 10;
    public const int FastHoldStepGrowth = 30;
    private const float SecondsToFullHaste = 2;

    public int Owned => owned;

    public int Count { get; private set; }

    public bool CanDecrease => Count > 0;

    public bool CanIncrease => Count < owned;

    /// <summary>Lowers the number. The step grows while the button is held.</summary>
    /// <param name="heldSeconds">Seconds for which the held button has been repeating.</param>
    public void Decrease(float heldSeconds) => Set(Count - GetStepAfterHolding(heldSeconds));

    /// <summary>Raises the number. The step grows while the button is held.</summary>
    /// <param name="heldSeconds">Seconds for which the held button has been repeating.</param>
    public void Increase(float heldSeconds) => Set(Count + GetStepAfterHolding(heldSeconds));

    public void Set(int count) => Count = Math.Clamp(count, 0, owned);

    private int GetStepAfterHolding(float heldSeconds)
    {
        var share = Math.Min(heldSeconds, SecondsToFullHaste) / SecondsToFullHaste;
        return (int)((1 - MathF.Cos(share * MathF.PI / 2)) * haste) + 1;
    }
}
