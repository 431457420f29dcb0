using System.Globalization;
using Rokkaku.Platform;

namespace Rokkaku.Game.Decks;

/// <summary>Shows how much glue the stickers of a card take, and how much there is.</summary>
public sealed class StickerCostGauge : EngineBehaviour
{
    /// <summary>The level of the glue in the empty and in the full bottle, as shares of the picture's height.</summary>
    private const float FillAmountWhenEmpty = 0.1f, FillAmountWhenFull = 0.83f;
    private static readonly Colour ExcessColour = new(0.78f, 0.22f, 0.2f);

    public Image? Filled;
    public Label? Used, LimitLabel;

    private float targetFillLevel;
    private Colour usualColour;

    public void Show(int used, int most)
    {
        targetFillLevel = Math.Clamp(used / (float)Math.Max(most, 1), 0, 1);
        Used?.Text = used.ToString("N0", CultureInfo.InvariantCulture);
        LimitLabel?.Text = "/ " + most.ToString("N0", CultureInfo.InvariantCulture);
        Used?.Colour = used > most ? ExcessColour : usualColour;
    }

    protected override void OnCreated() => usualColour = Used?.Colour ?? usualColour;

    /// <summary>Lets the level of the glue rise or fall smoothly.</summary>
    protected override void Update()
    {
        if (Filled is { } image)
            image.FillAmount = float.Lerp(
                image.FillAmount, float.Lerp(FillAmountWhenEmpty, FillAmountWhenFull, targetFillLevel), 1 - MathF.Exp(-8 * World.DeltaTime));
    }
}
