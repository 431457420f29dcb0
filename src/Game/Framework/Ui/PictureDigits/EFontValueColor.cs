/*
 * Names the colours a picture number can take. Cast to int, a value is an index into
 * ImageFontValueMaterials.Materials, so the two orders must match. Num stands last and so equals
 * the number of colours.
 */
namespace Rokkaku.Game.Framework.Ui.PictureDigits;

public enum EFontValueColor
{
    Yellow, Green, Red, Gray, Orange, Black, White,
    CardBlue, CardGreen, CardRed, CardPurple, CardSilver, CardGold, CardDeco,
    Player1P, Player2P, Player3P, Player4P,
    TeamA2, TeamA4, TeamB1, TeamB2, TeamB3, TeamB4, TeamC1, TeamC2, TeamC3, TeamC4,
    SortBarDefaut, SortBarBlue, SortBarGreen, SortBarPurple, SortBarRed, SortBarWhite, SortBarYellow,
    SortBarSSS, SortBarSS, SortBarS, SortBarA, SortBarB, SortBarC, SortBarD,
    OverlayCardBlue, OverlayCardGreen, OverlayCardRed, OverlayCardPurple, OverlayCardSilver, OverlayCardGold, OverlayCardDeco,
    Num,
}
