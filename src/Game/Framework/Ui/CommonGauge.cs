namespace Rokkaku.Game.Framework.Ui;

/// <summary>Shows a share between 0 and 1, by scaling its object or by filling its picture.</summary>
public sealed class CommonGauge : EngineBehaviour
{
    public EGaugeType GaugeType;

    private Image? fill;

    public enum EGaugeType { XScale, YScale, Radial }

    public float CurrentRate { get; private set; }

    public void SetGaugeRate(float rate)
    {
        CurrentRate = Math.Clamp(rate, 0, 1);
        if (GaugeType == EGaugeType.XScale) Node.LocalScale = Node.LocalScale with { X = CurrentRate };
        else if (GaugeType == EGaugeType.YScale) Node.LocalScale = Node.LocalScale with { Y = CurrentRate };
        else if ((fill ??= Get<Image>()) is { } dial) dial.FillAmount = CurrentRate;
    }
}
