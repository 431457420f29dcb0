/*
 * Explains a piece by drawing two small boards of three by three cells with an arrow between them,
 * as one SVG string. A scene in All starts with Before, directly or through Wait or Neighbours,
 * because Before also paints the background; then come After, Sum or Guess on the right half and
 * marks such as Tap or Drops. Boards are written as rows of letters that Grid splits and Piece
 * draws. Marks are placed by column and row, which At turns into coordinates.
 */
using Rokkaku.Art.Bodies;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;
using static Rokkaku.Art.Craft.Paper;
using static Rokkaku.Art.Explained.Diorama;

namespace Rokkaku.Art.Explained;

/// <summary>Pictures that explain pieces, mostly by a corner of the board before and after.</summary>
internal static class PieceScenes
{
    /// <summary>
    /// Left, Right and Top are the centres of the first cells, and Cell is the distance between
    /// centres. The boards, which begin 42 before and are 214 wide, cover x 8 to 222 and 274 to
    /// 488. Size scales a piece to its cell.
    /// </summary>
    private const double Cell = 65, Size = .64, Left = 50, Right = 316, Top = 47;

    /// <summary>The letter of each character in the rows of these boards. A capital letter draws the character laughing and shining.</summary>
    private static readonly Dictionary<char, string> Who = new() { ['h'] = "hinoko", ['n'] = "nami", ['k'] = "komugi", ['m'] = "moegi", ['o'] = "moko", ['u'] = "nemuru" };

    /// <summary>
    /// In a board, "/" ends a row, "." is an empty cell and "*" stands for the piece given as
    /// second argument. In "Match", "Hkm/HHo/m.n" has three shining hinoko and a gap at column 1,
    /// row 2; the carried fourth belongs there, and Drops marks those four cells on the right.
    /// </summary>
    public static readonly Dictionary<string, Func<string>> All = new()
    {
        ["Match"] = () => Before("Hkm/HHo/m.n", "") + Carried("hinoko", 1.3, 1.72) + After(".km/..o/m.n") + Each([(0, 0), (0, 1), (1, 1), (1, 2)], at => Drops(at.Item1, at.Item2)),
        ["Bomb"] = () => Before("nkm/o*u/mnk", InBox("red", "bomb_thing")) + Tap(1, 1) + After("nHm/HHH/mHk"),
        ["Rocket"] = () => Before("nkm/*ou/mnk", InBox("blue", "rocket_thing")) + Tap(0, 1) + After("nkm/.../mnk") + Flight(),
        ["Parcel"] = () => Before("nkm/o*u/mnk", InBox("yellow", "parcel_thing")) + Tap(1, 1) + Burst(1, 1, 2.7) + After("KKK/KKK/KKK"),
        ["Power"] = () => Before("Hkm/HH*/mnk", Lit("hinoko", "power_cover")) + Sum(4, 6),
        ["Weak"] = () => Before("Hkm/HH*/mnk", Covered("hinoko", "weak_cover")) + Sum(4, 3),
        ["Bubble"] = () => Before("*km/**u/mok", Covered("nami", "bubble_cover")) + Tap(0, 0) + After("nkm/nnu/mok"),
        ["Crystal"] = () => Before("Nkm/NN*/mok", InBox("blue", "crystal_blue")) + Times(2.36, .68, "1") + After("Nkm/NN*/mok", InBox("blue", "crystal_blue")) + Burst(2, 1, .9) + Times(2.36, .68, "2", Right),
        ["Charge"] = () => Before("n.m/o*u/mnk", InBox("purple", "charge_thing")) + Falling("komugi", 1, 0) + After("nkm/o*u/mnk", Glowing(InBox("purple", "charge_thing"))) + Tap(1, 1, Right),
        ["Scrap"] = () => Neighbours("scrap"),
        ["Gachin"] = () => Neighbours("villain_gachin"),
        ["Yamazumi"] = () => Neighbours("villain_yamazumi", 3),
        ["Stone"] = () => Wait("stone") + After("nHm/oku/mnk"),
        ["Betarina"] = () => Wait("villain_betarina") + After("nHm/oku/mnk"),
        ["Hole"] = () => Before("nkm/o.u/mnk", "") + Group(Board.Hole(), Left + Cell, Top + Cell, Size) + Clock() + After("nHm/oku/mnk"),
        ["Tenchi"] = () => Wait("villain_tenchi", "10") + After("nkm/o*u/mnk", SpecialPieces.Of("bomb")),
        ["Baribari"] = () => Wait("villain_baribari", "10") + After("nkm/o*u/mnk", SpecialPieces.Of("scrap")),
        ["Ink"] = () => Before("nkm/o*u/mnk", Covered("hinoko", "ink_cover")) + Guess(),
        ["Tape"] = () => Before("Hkm/HH*/mnk", Lit("hinoko", "tape_cover")) + After(".km/.../mnk") + Each([(0, 0), (0, 1), (1, 1), (2, 1)], at => Drops(at.Item1, at.Item2)),
        ["Tsumori"] = () => Before("nkm/o*u/m.k", SpecialPieces.Of("villain_tsumori")) + Down(1, 2) + After("nhm/oku/m*k", InBox("blue", "rocket_thing")),
        ["Hashikko"] = () => Before("nkm/***/mok", SpecialPieces.Of("villain_hashikko")) + After("HKM/nkm/mok"),
        ["Crumple"] = () => Before("nkm/**u/**k", SpecialPieces.Of("villain_crumple")) + After("nkm/..u/..k") + Each([(0, 1), (1, 1), (0, 2), (1, 2)], at => Drops(at.Item1, at.Item2)),
    };

    /// <summary>
    /// Must come first, since its cloth covers the whole picture. The arrow fills the gap between
    /// the boards and is centred on y 112, the middle row.
    /// </summary>
    private static string Before(string rows, string piece) => Flat(RoundBox(0, 0, Width, Height, 0), Cloth) + CommonParts.Dots((0, 0, Width, Height), Lighter(Cloth, .25), 2, 22, .5) + Grid(Left, rows, piece)
        + Cut(RoundPolygon([(231, 94), (247, 94), (247, 78), (271, 112), (247, 146), (247, 130), (231, 130)], 4), "#F2A03E", 2.6, shadow: (3, 3, .4), crayon: .25);

    /// <summary>
    /// Adds only the right board. Without a piece, a "*" would show as an empty cell.
    /// </summary>
    private static string After(string rows, string piece = "") => Grid(Right, rows, piece);

    /// <summary>
    /// The hexagon is drawn even for ".", so a gap stays visible. The last letter of the second row
    /// on the left board lands at (50 + 2 * 65, 47 + 65) = (180, 112). Lengths are not checked: a
    /// fourth letter would fall outside the box.
    /// </summary>
    private static string Grid(double x, string rows, string piece) => Cut(RoundBox(x - 42, Top - 42, 214, 214, 15), Wood, 2.4, shadow: (4, 4, .4), crayon: .25)
        + Flat(RoundBox(x - 36, Top - 36, 202, 202, 10), Tray)
        + Each(rows.Split('/').Index(), row => Each(row.Item.Index(), place => Group(Flat(Hexagon(), Darker(Tray), .55) + Piece(place.Item, piece), x + place.Index * Cell, Top + row.Index * Cell, Size)));

    /// <summary>
    /// "." and "*" are handled before the lookup because Who has no entry for them; any other
    /// unknown letter throws. "H" and "h" both find "hinoko".
    /// </summary>
    private static string Piece(char letter, string piece) => letter switch
    {
        '.' => "",
        '*' => piece,
        _ => char.IsUpper(letter) ? Glowing(BoardPiece.Draw(CharacterData.Characters[Who[char.ToLowerInvariant(letter)]], "joy", .4)) : BoardPiece.Draw(CharacterData.Characters[Who[letter]]),
    };

    /// <summary>
    /// The glow comes first so that it lies behind the piece.
    /// </summary>
    private static string Glowing(string piece) => Light.Glow(Hexagon(1.04), "#FFC845", 7, 1, 6) + piece;

    private static string InBox(string panel, string thing) => BoardPiece.Box(Panels[panel]) + SpecialPieces.Of(thing);

    /// <summary>
    /// The cover lies over a pleading face. In "Bubble" the same cells show plain nami afterwards.
    /// </summary>
    private static string Covered(string who, string cover) => BoardPiece.Draw(CharacterData.Characters[who], "plead") + SpecialPieces.Of(cover);

    /// <summary>
    /// Uses the same mood and glow as a capital letter, so the covered piece looks like part of the
    /// shining group around it.
    /// </summary>
    private static string Lit(string who, string cover) =>
        Glowing(BoardPiece.Draw(CharacterData.Characters[who], "joy", .4) + SpecialPieces.Of(cover));

    /// <summary>
    /// Fractions place a drawing between cells: column 1, row .5 on the right board is (381, 79.5).
    /// The default board is the right one, and Size is not applied here, so pieces have to pass it.
    /// </summary>
    private static string At(string drawing, double column, double row, double size = 1, double turn = 0, double x = Right) => Group(drawing, x + column * Cell, Top + row * Cell, size, turn);

    /// <summary>
    /// Unlike At, this defaults to the left board, as a tap mostly belongs to the state before.
    /// </summary>
    private static string Tap(int column, int row, double x = Left) => At(Pencil.Strands([[(-26, -22), (-34, -30)], [(0, -34), (0, -46)], [(26, -22), (34, -30)]], "#FFFDF4", 5, 1) + Group(Gloves.Pointing(), 26, 96, .62, -14), column, row, .92, x: x);

    /// <summary>
    /// The piece is a tenth larger than those on the board and tilted, so it looks lifted; the hand
    /// is joined after it and lies on top.
    /// </summary>
    private static string Carried(string who, double column, double row) =>
        At(BoardPiece.Draw(CharacterData.Characters[who], "startled"), column, row, Size * 1.1, -8, Left) + At(Group(Gloves.Pointing(), 26, 96, .62, -14), column, row - .3, .92, x: Left);

    /// <summary>
    /// Always on the right board; the star's radius is 34 times the size.
    /// </summary>
    private static string Burst(double column, double row, double size) => At(Flat(Star(0, 0, 34, .62, 2, 11), "#FFE48A", .75), column, row, size);

    /// <summary>
    /// Six drops in two alternating colours, 60 degrees apart and 18 from the centre, for a cell
    /// that has just been emptied.
    /// </summary>
    private static string Drops(int column, int row) => At(Repeat(6, i => Group(Flat(Drop(0, -18, 4), i % 2 == 0 ? "#FFF3C4" : "#CFEAF2"), turn: i * 60 + 15)) + CommonParts.Sparkle(0, 0, 9), column, row);

    /// <summary>A badge that counts something, such as the neighbours of a piece that have been erased so far.</summary>
    private static string Times(double column, double row, string number, double x = Left) => At(Cut(Star(0, 0, 17, .82, 2, 10), "#E9873F", 2, shadow: (2, 2, .4)) + Text.Write(number, 0, 7, 20, "#FFFDF4", outline: "#8A3A1E", outlineWidth: 2.4), column, row, x: x);

    /// <summary>
    /// Explains pieces that change when enough of their neighbours have been erased. Neighbours of the same group count one by one.
    /// </summary>
    private static string Neighbours(string kind, int times = 2) => Before(times == 2 ? "HHH/H*u/mnk" : "HHH/H*H/mnk", SpecialPieces.Of(kind))
        + Times(.35, 1, "1") + Times(1, .35, "2") + (times > 2 ? Times(1.65, 1, "3") : "") + After("nkm/o*u/mnk", SpecialPieces.Of("bomb"));

    /// <summary>
    /// Draws only the left half and the clock; the caller adds the board that follows.
    /// </summary>
    private static string Wait(string kind, string seconds = "") => Before("nkm/o*u/mnk", SpecialPieces.Of(kind)) + Clock(seconds);

    /// <summary>
    /// Sits in the gap between the boards: the clock above the arrow, the seconds and their unit
    /// below it. An empty text leaves the clock alone.
    /// </summary>
    private static string Clock(string seconds = "") => Group(Icon.Of("clock", 54), 249, 46) + (seconds == "" ? "" : Text.Write(seconds, 249, 172, 25, "#FFFDF4", outline: "#2F4F4E", outlineWidth: 3) + Text.Write("びょう", 249, 190, 14, "#FFFDF4", outline: "#2F4F4E", outlineWidth: 2.6));

    /// <summary>A rocket that flies along a row, with its trail.</summary>
    private static string Flight() => At(Pencil.Line([(-40, 0), (60, 0), (116, 0)], "#FFE48A", 17, .9, .9, ends: (.1, 1)) + Pencil.Line([(0, 0), (60, 0), (116, 0)], "#FFFDF4", 7, .9, .9, ends: (.1, 1)) + Group(SpecialPieces.Of("rocket_thing"), 130, 0, .94, 62), 0, 1);

    /// <summary>
    /// The piece hangs .12 of a cell above its place, with the arrow half a cell below that place.
    /// </summary>
    private static string Falling(string who, int column, int row) => At(BoardPiece.Draw(CharacterData.Characters[who], "startled"), column, row - .12, Size, -8, Left) + Down(column, row + .5);

    /// <summary>
    /// A small triangle that points down, on the left board only.
    /// </summary>
    private static string Down(double column, double row) => At(Cut(RoundPolygon([(-13, -9), (13, -9), (0, 9)], 3), "#FFF3C4", 2, "#C98E62", shadow: (2, 2, .4)), column, row, x: Left);

    /// <summary>
    /// Takes the place of After, in a box of the same measures. It shows the number of pieces seen,
    /// small, and the number that counts, large: four shining pieces count as 6 in "Power" and as 3
    /// in "Weak". Only a smaller count gets the damage style; an equal one would get the style for
    /// points.
    /// </summary>
    private static string Sum(int seen, int counted) => Cut(RoundBox(Right - 42, Top - 42, 214, 214, 15), "#FFF3DC", 3, BrownPencil, 1.3, shadow: (4, 4, .4), inside: Light.Rays(Right + 65, 112, 200, 18, "#FBD98A", .5))
        + Group(Number.Of($"{seen}", 46, NumberKind.Calm), Right + 2, 128) + Cut(RoundPolygon([(Right + 32, 100), (Right + 50, 112), (Right + 32, 124)], 3), "#E8924A", 1.8) + Group(Number.Of($"{counted}", 104, counted < seen ? NumberKind.Damage : NumberKind.Points), Right + 104, 150);

    /// <summary>Explains a face that is covered with ink: a balloon asks who it is, with three characters to choose from.</summary>
    private static string Guess() => Group(SpeechBalloons.Balloon(206, 132, [], (-34, 92), 20), Right - 38, 20) + Each(["nemuru", "hinoko", "komugi"], (who, i) => Group(BoardPiece.Draw(CharacterData.Characters[who], i == 1 ? "joy" : ""), Right + 4 + i * 60, 92, .56))
        + Text.Write("だれかな？", Right + 65, 52, 21, "#8A4E22");
}
