/*
 * Draws one place of a number by swapping the sprite of a child Image. SetValue, SetPlus and
 * SetMinus go through Show, which picks from a font found by the name of one of its sprites.
 * PlayScaleAnim only sets up a pulse; BatchUpdate, which ImageFontValueRoot calls for its digits,
 * moves it on.
 */
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>A picture that shows one digit of a number, or its sign.</summary>
public sealed class ImageFontValueDigit : EngineBehaviour
{
    public EMoneyDigit digit;
    public int MaxValue = 9;

    private Sprite[]? pictures;
    private Image? image;
    private Vector3 defaultScale;
    private float scaleAnimScale, scaleAnimTime, scaleAnimRemainedTime;

    public EMoneyDigit Digit => digit;

    private Image? Image => image ??= GetInChildren<Image>(true);

    private Sprite[]? Pictures => pictures ??= ImageFontValueTextures.Instance.FindFontWithSprite(Image?.Sprite?.Name);

    public void SetValue(int val) => Show(Math.Clamp(val, 0, MaxValue));

    /// <summary>
    /// The signs follow the digits in a font: with MaxValue 9, plus is picture 10 and minus is
    /// picture 11.
    /// </summary>
    public void SetPlus() => Show(MaxValue + 1);

    public void SetMinus() => Show(MaxValue + 2);

    public void SetColor(EFontValueColor color)
    {
        var colours = ImageFontValueMaterials.Instance.Materials;
        if (Image is not null && Utils.IsValidIndex(colours, (int)color)) Image.Tint = colours[(int)color];
    }

    public void SetAlpha(float alpha) => Image?.Tint = Image.Tint.WithAlpha(alpha);

    public void SetBaseSpriteList(string spriteName) => pictures = ImageFontValueTextures.Instance.FindFontWithSprite(spriteName);

    /// <summary>Waits for the delay, then enlarges the digit by a factor and shrinks it again.</summary>
    public void PlayScaleAnim(float scale, float time, float delay)
    {
        // A running pulse has changed LocalScale, so the resting scale is read only between
        // pulses. Otherwise overlapping calls would make the digit grow.
        if (scaleAnimRemainedTime <= 0) defaultScale = Node.LocalScale;
        (scaleAnimScale, scaleAnimTime, scaleAnimRemainedTime) = (scale, time, time + delay);
    }

    public override void BatchUpdate()
    {
        if (scaleAnimRemainedTime <= 0) return;
        scaleAnimRemainedTime -= Engine.GameDeltaTime;
        // The share stays 0 during the delay. With time 0.4 and delay 0.2, it starts at 1 - 0.6 /
        // 0.4, which is raised to 0, and is 0.5, the peak, when 0.2 s remain. At the end it is 0
        // again, which restores defaultScale.
        var share = scaleAnimRemainedTime <= 0 ? 0 : Math.Max(1 - scaleAnimRemainedTime / scaleAnimTime, 0);
        Node.LocalScale = defaultScale * (1 + (scaleAnimScale - 1) * MathF.Sin(MathF.PI * share));
    }

    private void Show(int index)
    {
        if (Image is null || !Utils.IsValidIndex(Pictures, index)) return;
        Image.Sprite = Pictures![index];
    }
}
