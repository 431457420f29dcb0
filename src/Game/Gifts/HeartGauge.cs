using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Gifts;

/// <summary>
/// A heart climbs from one level of affection to the next, as the weight does at a fair.
/// The yellow part is what the picked gifts will add.
/// </summary>
public sealed class HeartGauge : EngineBehaviour
{
    private const float Pulse = 0.06f;

    public CommonGauge? Now, Then;

    /// <summary>It marks how far it will go.</summary>
    public Node? Heart;

    private float wanted;

    public void Show(UnitInfo friend, int gain)
    {
        var (exp, level) = (friend.CurrentApproachExp, friend.CurrentApproachLevel);
        var after = ResourceManager.CharacterDatabase.Approach.GetApproachExpRate(friend.ApproachId, Math.Max(0, exp + gain), out var next);
        Show(friend, level, friend.GetApproachExpRate(exp), next > level ? 1 : after);
    }

    public void Show(UnitInfo friend, ExpClimb climb)
    {
        var rate = climb.IsAtCap ? 1 : climb.Rate;
        Show(friend, climb.Level, rate, rate);
    }

    protected override void Update()
    {
        if (Heart is null) return;
        Heart.UseRect().AnchorMin = Heart.UseRect().AnchorMax = new Vector2(
            0.5f, float.Lerp(Heart.UseRect().AnchorMax.Y, wanted, 1 - MathF.Exp(-8 * World.DeltaTime)));
        Heart.LocalScale = Vector3.One * (1 + (Pulse * MathF.Sin((float)World.Time * 5)));
    }

    private void Show(UnitInfo friend, int level, float now, float then)
    {
        var isHighest = level >= friend.MaxApproachLevel;
        (now, then) = isHighest ? (1, 1) : (now, then);
        Now?.SetGaugeRate(now);
        Then?.SetGaugeRate(then);
        wanted = then;
        Node.SetText("Level", $"{level}");
        Node.SetText("Next", $"{level + 1}");
        Node.Show("Next", !isHighest);
    }
}
