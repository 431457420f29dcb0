/*
 * Fills a board with two pieces for each character, one calm and one laughing. Mixed shuffles the
 * pieces and swaps them until Clashes finds no equal colours side by side, and Draw lays them out
 * row by row over the tray. The board has 36 places, which is right for 18 characters.
 */
using Rokkaku.Art.Puppets;

namespace Rokkaku.Art.Sheets;

/// <summary>The sheet of board pieces: a full board with every character, calm and laughing, at its real size.</summary>
internal static class PieceSheet
{
    private const double Size = 640;
    private const int Side = 6;
    private const double Cell = 100;

    public static Picture Draw() => Picture.Sheet(Tray() + Each(Mixed(), (piece, i) =>
        Group(BoardPiece.Draw(CharacterData.Characters[piece.Name], piece.Mood), 70 + i % Side * Cell, 70 + i / Side * Cell)), Size, Size);

    /// <summary>
    /// In this class the name Tray means this method, so the colour has to be written with its full
    /// path.
    /// </summary>
    private static string Tray() => SheetParts.Wall(Size, Size, Cloth)
        + Paper.Cut(RoundBox(8, 8, 624, 624, 20), Wood, 2.6, shadow: (4, 4, .4), crayon: .25, step: 8)
        + Xml($"""<path d="{RoundBox(17, 17, 606, 606, 15)}" fill="{Craft.Palette.Tray}" stroke="{Edge}" stroke-width="2.4"/>""")
        + Repeat(Side * Side, i => Paper.Flat(Hexagon().Move(70 + i / Side * Cell, 70 + i % Side * Cell), "#5C3F30", .55));

    /// <summary>All pieces in an order in which no two of one colour lie side by side.</summary>
    private static List<(string Name, string Mood)> Mixed()
    {
        var chance = new SeededRandom(1);
        List<(string Name, string Mood)> pieces = [.. CharacterData.Characters.Keys.SelectMany(name => new[] { (name, ""), (name, "joy") })];
        chance.Shuffle(pieces);
        // A swap can remove one clash and make another, so all of them are looked for again after
        // each swap. The loop ends only when none is left, so the colours must allow such an
        // order.
        while (Clashes(pieces) is { Count: > 0 } clashes)
        {
            int a = chance.Pick(clashes), b = chance.NextInt(pieces.Count);
            (pieces[a], pieces[b]) = (pieces[b], pieces[a]);
        }
        return pieces;
    }

    private static List<int> Clashes(List<(string Name, string Mood)> pieces)
    {
        string Colour(int i) => CharacterData.Characters[pieces[i].Name].Panel;
        // Looks only to the left and upwards, which finds each touching pair once, at its later
        // piece. Piece 6 begins a row, so it is compared with piece 0 above it but not with piece
        // 5.
        return [.. Enumerable.Range(0, pieces.Count).Where(i => i % Side > 0 && Colour(i) == Colour(i - 1) || i >= Side && Colour(i) == Colour(i - Side))];
    }
}
