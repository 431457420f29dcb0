using Rokkaku.Rules.Growth;

namespace Rokkaku.Game.Gifts;

/// <summary>Shows how far a character's affection has risen from one level to the next, and in yellow what the chosen gifts will add.</summary>
public sealed class HeartGauge : EngineBehaviour
{
    private const float PulseStrength = 0.06f;

    public CommonGauge? Current, Preview;

    /// <summary>The heart that moves along the gauge to where the chosen gifts will bring the affection, or to the top if the level rises.</summary>
    public Node? PreviewMarker;

    private float markerTargetShare;

    public void Show(UnitInfo friend, int gain)
    {
        var (exp, level) = (friend.CurrentApproachExp, friend.CurrentApproachLevel);
        var after = ResourceManager.CharacterDatabase.Affection.GetApproachExpRate(friend.ApproachId, Math.Max(0, exp + gain), out var next);
        Show(friend, level, friend.GetApproachExpRate(exp), next > level ? 1 : after);
    }

    public void Show(UnitInfo friend, ExpBarAnimation climb)
    {
        var rate = climb.IsAtCap ? 1 : climb.FilledShare;
        Show(friend, climb.Level, rate, rate);
    }

    protected override void Update()
    {
        if (PreviewMarker is null) return;
        PreviewMarker.GetOrAddRect().AnchorMin = PreviewMarker.GetOrAddRect().AnchorMax = new Vector2(
            0.5f, float.Lerp(PreviewMarker.GetOrAddRect().AnchorMax.Y, markerTargetShare, 1 - MathF.Exp(-8 * World.DeltaTime)));
        PreviewMarker.LocalScale = Vector3.One * (1 + (PulseStrength * MathF.Sin((float)World.Time * 5)));
    }

    private void Show(UnitInfo friend, int level, float now, float then)
    {
        var isHighest = level >= friend.MaxApproachLevel;
        (now, then) = isHighest ? (1, 1) : (now, then);
        Current?.SetGaugeRate(now);
        Preview?.SetGaugeRate(then);
        markerTargetShare = then;
        Node.SetText("Level", $"{level}");
        Node.SetText("Next", $"{level + 1}");
        Node.ShowPart("Next", !isHighest);
    }
}
