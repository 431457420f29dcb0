namespace Rokkaku.Game.Framework.Ui.PictureDigits;

/// <summary>The place of a digit in a number, from the ones up.</summary>
public enum EMoneyDigit
{
    Digit_1, Digit_10, Digit_100, Digit_1000, Digit_10000, Digit_100000, Digit_1000000, Digit_10000000, Digit_100000000,
    Digit_Num,
}
