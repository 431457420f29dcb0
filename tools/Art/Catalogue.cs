/*
 * Maps names to functions that draw pictures. The static constructor fills the table through the
 * Add methods, which build keys from prefixes and the names in other tables; a picture is drawn
 * when Find calls its function. Find looks in this table first and then asks the other catalogues
 * one after another, while Names joins the names of them all. Keys are set through the indexer, so
 * a key used twice silently keeps the later function.
 */
using Rokkaku.Art.Effects;
using Rokkaku.Art.Explained;
using Rokkaku.Art.Games;
using Rokkaku.Art.House;
using Rokkaku.Art.Icons;
using Rokkaku.Art.Pages;
using Rokkaku.Art.Party;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Screens;
using Rokkaku.Art.Sheets;
using Rokkaku.Art.Villains;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art;

/// <summary>Finds drawings by their names: whole sheets, single things like "icon_coin", and layers of screens like "home_landscape".</summary>
public static class Catalogue
{
    /// <summary>
    /// Shared by the plain sticker and the one on paper. The shiny one has its own box, 6 larger on
    /// each side, so changing this one means changing that one as well.
    /// </summary>
    private static readonly Box StickerField = (-64, -56, 64, 60);
    /// <summary>
    /// Keeps the order of insertion, so the order of the Add calls is also the order in which Names
    /// lists these entries. It must stay an initialiser: those run before the body of the static
    /// constructor, which fills it.
    /// </summary>
    private static readonly OrderedDictionary<string, Func<Picture>> Entries = [];

    /// <summary>
    /// Runs once, before the first use of the class. An exception in here, for example from a table
    /// that an Add method reads, would make each later use of Catalogue fail with a
    /// TypeInitializationException.
    /// </summary>
    static Catalogue()
    {
        AddSheets();
        AddIcons();
        AddPanels();
        AddPieces();
        AddStickers();
        AddHouse();
        // `name` is a new variable in each round, so each stored function keeps its own villain.
        // Both pictures of a villain have the same box and therefore the same size and origin.
        foreach (string name in Villain.All.Keys)
        {
            Entries[$"villain_{name}"] = () => Picture.Thing(Villain.Draw(name), (-215, -345, 215, 10));
            Entries[$"villain_{name}_tea"] = () => Picture.Thing(PauseParts.Host(name), (-215, -345, 215, 10));
        }
    }

    private static void AddSheets()
    {
        // Methods that return a Picture are stored directly. Where a method returns markup, a
        // lambda wraps it: `new(...)` without a box, or Picture.Thing with the box to show.
        Entries["paper"] = PaperSheet.Draw;
        Entries["cast"] = CastSheet.Draw;
        Entries["pieces"] = PieceSheet.Draw;
        Entries["villains"] = VillainSheet.Draw;
        Entries["poses"] = PoseSheet.Draw;
        Entries["icons"] = IconSheet.Draw;
        Entries["title"] = TitleScreen.Whole;
        Entries["grain"] = () => new(SheetParts.Wall(ScreenWidth, ScreenHeight, "#FFFFFF")) { Grain = Picture.ScreenGrain };
        Entries["dimmed"] = () => new(Light.WindowBackdrop());
        Entries["curtain"] = () => new(Drapery.Closed());
        Entries["foot_cloth"] = () => Picture.Thing(Drapery.Below(), (0, 960, ScreenWidth, ScreenHeight));
        Entries["curtain_half"] = () => Picture.Thing(Drapery.Half(), (0, 0, 340, 1030));
    }

    private static void AddIcons()
    {
        foreach (string name in Icon.Names) Entries[$"icon_{name}"] = () => Picture.Thing(Icon.Of(name), Around(Icon.Field));
        // Belongings are entered under their bare names, without a prefix, so a new one must not
        // share its name with another entry. Their field is 4 larger than that of the icons, which
        // adds 2 on each side.
        foreach (var (name, draw) in Icon.Belongings) Entries[name] = () => Picture.Thing(draw(), Around(Icon.Field + 4));
    }

    private static void AddPanels()
    {
        // The inside is entered once, with rank 1 and the colour Edge, for all panels. The tips
        // and near sides below depend on panel and rank and get one entry for each pair.
        Entries["parcel_open"] = () => Picture.Thing(new OpenParcel(1, Edge).Inside(), OpenParcel.FarField);
        Entries["cutin_torn"] = () => Picture.Thing(CutIn.Torn(), (-54, -312, 30, 312));
        // A panel gets eight entries and two more per rank: if the highest rank were 3, that would
        // make 14.
        foreach (var (name, panel) in Panels)
        {
            Entries[$"stage_{name}"] = () => new(CharacterStage.Draw(panel), Height: CharacterStage.Height);
            Entries[$"stage_wide_{name}"] = () => new(CharacterStage.DrawWide(panel), Height: CharacterStage.WideHeight);
            Entries[$"cutin_back_{name}"] = () => Picture.Thing(CutIn.Back(panel), CutIn.Field);
            Entries[$"helper_{name}"] = () => Picture.Thing(WarningParts.Helper(panel), WarningParts.HelperField);
            Entries[$"cutin_front_{name}"] = () => Picture.Thing(CutIn.Front(panel), CutIn.Field);
            // The second argument of Range is a count, so the ranks run from 1 up to and including
            // Ranks.Highest.
            foreach (int rank in Enumerable.Range(1, Ranks.Highest))
            {
                Entries[$"parcel_open_{name}_{rank}_tips"] = () => Picture.Thing(new OpenParcel(rank, panel.Base).Tips(), OpenParcel.TipField);
                Entries[$"parcel_open_{name}_{rank}_front"] = () => Picture.Thing(new OpenParcel(rank, panel.Base).NearSides(), OpenParcel.NearField);
            }
            Entries[$"panel_{name}"] = () => Portraits.OfPiece(BoardPiece.Box(panel));
            Entries[$"panel_{name}_lit"] = () => Portraits.OfPiece(BoardPiece.Box(panel, 1));
            Entries[$"panel_{name}_second"] = () => Portraits.OfPiece(BoardPiece.SecondRim(panel));
        }
    }

    private static void AddPieces()
    {
        // Only the lower part of the shadow: the piece hides the rest.
        Entries["piece_shadow"] = () => Picture.Thing(BoardPiece.Shadow(), (-61, 5, 61, 61)) with { Scale = 2 };
        Entries["piece_shadow_held"] = () => Portraits.OfPiece(BoardPiece.HeldShadow(), 50);
        // Shares the prefix "piece_" with the two shadows above, so a special piece called
        // "shadow" or "shadow_held" would replace one of them.
        foreach (string name in SpecialPieces.Names) Entries[$"piece_{name}"] = () => Portraits.OfPiece(SpecialPieces.Of(name));
    }

    private static void AddStickers()
    {
        foreach (string name in Stickers.Names)
        {
            Entries[$"sticker_{name}"] = () => Picture.Thing(Stickers.Of(name), StickerField);
            Entries[$"sticker_{name}_shiny"] = () => Picture.Thing(Stickers.Shiny(name), (-70, -62, 70, 66));
            Entries[$"sticker_{name}_paper"] = () => Picture.Thing(Stickers.OnPaper(name), StickerField);
        }
    }

    private static void AddHouse()
    {
        // Also enters the wallpapers, shelves and gift marks, so these come before the rooms in
        // Names.
        AddFurniture();
        foreach (var (name, room) in HomeRooms.ByOwner)
        {
            Entries[$"home_shell_{name}"] = () => Picture.Thing(HouseParts.Shell(room), HouseParts.ShellField);
            Entries[$"home_hung_{name}"] = () => Picture.Thing(HouseParts.Hung(room), HouseParts.HungField);
            Entries[$"home_things_{name}"] = () => Picture.Thing(HouseParts.Things(room), HouseParts.ThingsField);
            Entries[$"near_things_{name}"] = () => Picture.Thing(HouseParts.NearThings(room), HouseParts.NearField);
            Entries[$"home_curtain_{name}"] = () => Picture.Thing(HouseParts.Curtain(room.Curtain), HouseParts.CurtainField);
        }
        foreach (var (name, part) in Celebration.All) Entries[$"up_{name}"] = () => Picture.Thing(part.Draw(), part.Field);
        foreach (var (name, part) in RoomFront.All) Entries[$"near_{name}"] = () => Picture.Thing(part.Draw(), part.Field);
        Entries["home_shell_card"] = () => Picture.Thing(HouseParts.Cardboard(), HouseParts.ShellField);
        // Index pairs each colour with its position from 0. The first plate, "home_edge_0", passes
        // false for `i > 0`, and the others pass true.
        foreach (var (i, colour) in DollHouse.Plates.Index())
            Entries[$"home_edge_{i}"] = () => Picture.Thing(DollHouse.Edge(0, colour, i > 0), HouseParts.EdgeField);
        // `ending` is joined on without an underscore, so it has to bring its own separator.
        foreach (var (ending, season) in Seasons.All)
        {
            Entries["home_landscape" + ending] = () => Picture.Thing(Seasons.Draw(season), (0, 0, ScreenWidth, ScreenHeight));
            Entries["near_lawn" + ending] = () => Picture.Thing(RoomFront.Lawn(season), (-110, 830, 750, 1300));
            Entries["near_roof" + ending] = () => Picture.Thing(RoomFront.Roof(season), (-110, -130, 750, 192));
            // A season whose Falls is null gets no entry. Find then goes on to the other
            // catalogues and returns null if they don't know the name either.
            if (season.Falls is { } falls) Entries["falling" + ending] = () => Picture.Thing(falls(), (-16, -16, 16, 16));
        }
        Entries["home_roof"] = () => Picture.Thing(Rooftop.Terrace(), HouseParts.RoofField);
        // `drawing` is a value that is already there when the loop runs, unlike the parts above,
        // whose Draw is called at each request.
        foreach (var (name, drawing) in Rooftop.Things) Entries[$"home_roof_{name}"] = () => Picture.Thing(drawing, (-60, -90, 60, 12));
        foreach (string name in Posters.Names)
        {
            // The box is larger than the poster itself, by 6 on the left, 16 at the top and 10 on
            // the right and at the bottom. The sign and the strip have margins of their own.
            Entries[$"poster_{name}"] = () => Picture.Thing(Posters.Of(name), (-6, -16, Posters.Width + 10, Posters.Height + 10));
            Entries[$"poster_{name}_sign"] = () => Picture.Thing(Posters.Sign(name), (-4, -12, Posters.SignWidth + 6, Posters.SignHeight + 6));
            Entries[$"poster_{name}_strip"] = () => Picture.Thing(Posters.Strip(name), (-12, -38, Posters.StripWidth + 14, Posters.StripHeight + 14));
        }
        foreach (string panel in Panels.Keys) Entries[$"pennant_{panel}"] = () => Picture.Thing(ShopPictures.Pennant(panel), (-40, -8, 40, 80));
        foreach (string name in ShopPictures.Names) Entries[$"shop_{name}"] = () => ShopPictures.Of(name);
    }

    private static void AddFurniture()
    {
        foreach (var (name, piece) in Furnishings.All)
        {
            Entries[$"furniture_{name}"] = () => Picture.Thing(piece.Draw(new(1)), piece.Field);
            Entries[$"furniture_{name}_icon"] = () => Picture.Thing(Furnishings.OnShelf(piece), Furnishings.ShelfField);
        }
        // Makes one wallpaper for each pair of panel and pattern. The colours are mixed here,
        // while the table is filled, and not when a picture is drawn. A channel of 0 in Base and
        // 200 in Light gives 90 at .45.
        foreach (var (name, panel) in Panels)
        {
            foreach (string pattern in Wallpaper.Patterns)
                AddWallpaper($"{pattern}_{name}", new(Mix(panel.Base, panel.Light, .45), pattern), Mix("#D9A46A", panel.Light, .3));
        }
        foreach (var (series, paper) in Shelves.Papers)
        {
            Entries[$"series_paper_{series}"] = () => Picture.Thing(Shelves.Compartment(paper), Shelves.Field);
            Entries[$"series_strip_{series}"] = () => Picture.Thing(Shelves.Strip(paper), Shelves.StripField);
        }
        Entries["shelf_glow"] = () => Picture.Thing(Shelves.Glow(), Shelves.GlowField);
        foreach (var (name, mark) in GiftMarks.All) Entries[name] = () => Picture.Thing(mark.Draw(), mark.Field);
        Entries["room_ceiling"] = () => Picture.Thing(NearRoom.Ceiling(), NearRoom.CeilingField);
        foreach (string who in CharacterData.Characters.Keys)
            Entries[$"room_of_{who}"] = () => Picture.Thing(NearRoom.Shell(NearRoom.PaperOf(who)), NearRoom.Field);
    }

    /// <summary>
    /// Enters four pictures of one wallpaper, which share the same `wall`. The floor colour matters
    /// just for "_home" and "room_", the two that show a floor. `name` is already pattern and
    /// panel, as in "wallpaper_{pattern}_{panel}".
    /// </summary>
    private static void AddWallpaper(string name, Wallpaper wall, string floor)
    {
        Entries[$"wallpaper_{name}"] = () => Picture.Thing(NearRoom.Shell(wall), NearRoom.Field);
        Entries[$"wallpaper_{name}_icon"] = () => Picture.Thing(Furnishings.Roll(wall), Furnishings.ShelfField);
        Entries[$"wallpaper_{name}_home"] = () => Picture.Thing(HouseParts.Shell(new(wall, floor, "")), HouseParts.ShellField);
        Entries[$"room_{name}"] = () => Picture.Thing(DollHouse.Shell(new(wall, floor, "")), DollHouse.RoomField);
    }

    /// <summary>
    /// Joins the lists lazily and keeps duplicates, so a name known to two catalogues appears
    /// twice. A new catalogue has to be added both here and to the chain in Find, or its drawings
    /// are either not listed or not found.
    /// </summary>
    public static IEnumerable<string> Names => Entries.Keys.Concat(WidgetCatalogue.Names).Concat(ScreenPartCatalogue.Names).Concat(LayerCatalogue.Names).Concat(Portraits.Names).Concat(EffectCatalogue.Names).Concat(GameCatalogue.Names).Concat(PageCatalogue.Names).Concat(PartyCatalogue.Names).Concat(ResidenceCatalogue.Names).Concat(ExplanationCatalogue.Names);

    /// <summary>Returns the drawing of that name, or null if there is none.</summary>
    public static Picture? Find(string name)
    {
        // Has to come before drawing: the ids that drawings take from DrawingState then start
        // afresh for each request, and don't depend on what was drawn before.
        DrawingState.RestartIds();
        // The whole `??` chain belongs to the part after the colon. A name in Entries is settled
        // by its own function, and a later catalogue is asked when those before it returned null.
        // If two know a name, the earlier one wins, and this order differs from that in Names.
        return Entries.TryGetValue(name, out var draw) ? draw() : WidgetCatalogue.Find(name) ?? ScreenPartCatalogue.Find(name) ?? Portraits.Find(name) ?? EffectCatalogue.Find(name) ?? GameCatalogue.Find(name) ?? PageCatalogue.Find(name) ?? PartyCatalogue.Find(name) ?? ResidenceCatalogue.Find(name) ?? ExplanationCatalogue.Find(name) ?? LayerCatalogue.Find(name);
    }

    /// <summary>
    /// A square with 0, 0 in its middle: a size of 40 gives -20 to 20 both ways.
    /// </summary>
    private static Box Around(double size) => new(-size / 2, -size / 2, size / 2, size / 2);
}
