namespace Rokkaku.Game.Battle.Scene;

/// <summary>Shows a number on paper leaves. All of them flip at first, then they come to rest one after the other, from the right.</summary>
public sealed class FlipScoreDisplay : EngineBehaviour
{
    private const float FirstLeafStopTime = 0.4f, LeafInterval = 0.12f, FlipTime = 0.07f;

    /// <summary>The widths that a leaf and a comma take up, needed to centre the number.</summary>
    private const float LeafWidth = 54, CommaWidth = 12;

    /// <summary>Numbers that would be wider than this are made smaller.</summary>
    private const float MaxWidth = 410;

    /// <summary>The paper leaves, one for each digit, from right to left. Each contains a label.</summary>
    public Node?[] Leaves = [];

    /// <summary>The commas between groups of three digits, beginning on the right.</summary>
    public Node?[] Commas = [];

    private ulong number;
    private int shownDigitCount;
    private float time = float.MaxValue;

    public bool IsDone => time >= FirstLeafStopTime + LeafInterval * shownDigitCount;

    public void ShowNumber(ulong value)
    {
        (number, time) = (value, 0);
        shownDigitCount = Math.Min(value.ToString().Length, Leaves.Length);
        for (var i = 0; i < Leaves.Length; i++) Leaves[i]?.SetActive(i < shownDigitCount);
        for (var i = 0; i < Commas.Length; i++) Commas[i]?.SetActive(3 * (i + 1) < shownDigitCount);
        var width = shownDigitCount * LeafWidth + (shownDigitCount - 1) / 3 * CommaWidth;
        Node.LocalScale = new Vector3(Math.Min(1, MaxWidth / width));
        Node.LocalPosition = Node.LocalPosition with { X = Math.Min(width, MaxWidth) / 2 };
        ShowDigits();
    }

    public void Finish()
    {
        time = FirstLeafStopTime + LeafInterval * shownDigitCount;
        ShowDigits();
    }

    protected override void Update()
    {
        if (IsDone) return;
        time += World.DeltaTime;
        ShowDigits();
    }

    private void ShowDigits()
    {
        var rest = number;
        for (var i = 0; i < shownDigitCount; i++, rest /= 10)
        {
            var left = FirstLeafStopTime + LeafInterval * i - time;
            var digit = left <= 0 ? rest % 10 : (rest + (ulong)(left / FlipTime)) % 10;
            if (Leaves[i]?.GetInChildren<Label>() is not { } label) continue;
            label.Text = ((char)('0' + digit)).ToString();
            // The digit of a flipping leaf is flattened more or less, as if the leaf were seen at changing angles.
            label.Node.LocalScale = new Vector3(1, left <= 0 ? 1 : 0.35f + 0.65f * MathF.Abs(MathF.Sin(left / FlipTime * MathF.PI)), 1);
        }
    }
}
