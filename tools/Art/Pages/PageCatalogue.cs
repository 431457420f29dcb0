/*
 * Maps the name of each picture to the area it fills and to a function that draws it. The table
 * starts with the pictures that are written out singly; the static constructor then adds the
 * families that repeat for a panel, character, rank, season or other list. Filling the table only
 * stores functions, so a part is drawn when `Find` asks for it. `Names` lists the same table, so a
 * caller can go through the names and pass them to `Find`.
 */
using Rokkaku.Art.House;
using Rokkaku.Art.Puppets;
using Rokkaku.Art.Scenery;
using Rokkaku.Art.Widgets;

namespace Rokkaku.Art.Pages;

/// <summary>Finds the parts of the house's pages by name.</summary>
public static class PageCatalogue
{
    /// <summary>
    /// `Field` holds left, top, right and bottom in the coordinates of the drawing, not a width and
    /// height. It has to leave room for shadows and for whatever sticks out, so a change to a
    /// drawing may need a change here too.
    /// </summary>
    private sealed record Part(Box Field, Func<string> Draw);

    /// <summary>
    /// Shared by the ground of a window and by the characters and shadows at it, so that these
    /// pictures have the same size and origin and line up when one is laid on another.
    /// </summary>
    private static readonly Box Window = (-8, -34, CharacterWindow.Width + 8, CharacterWindow.Height + 10);
    /// <summary>
    /// Both sides of the postcard use this field, so the card keeps its place when one picture
    /// replaces the other. It must stay above `Parts`, whose initialiser reads it: static fields
    /// are set in the order in which they are written.
    /// </summary>
    private static readonly Box Card = (-26, -22, ExpeditionParts.Width + 26, 286);
    /// <summary>
    /// The 44 above the door make room for the characters, which `MenuDoors` lets rise to 40 above
    /// the card. The 24 below take in the folded edge of 7 and its shadow.
    /// </summary>
    private static readonly Box Door = (-16, -44, MenuDoors.Width + 16, MenuDoors.Height + 24);

    /// <summary>
    /// Entries are set through the indexer, so a name that occurs twice raises no error: the later
    /// part silently takes the place of the earlier one. This also holds for the names that the
    /// constructor puts together, which must therefore stay clear of those written here. The order
    /// of the entries is the order of `Names`.
    /// </summary>
    private static readonly OrderedDictionary<string, Part> Parts = new()
    {
        ["window_plate"] = new((2, -6, 134, 38), CharacterWindow.Plate),

        ["house_wall"] = new((0, 0, HouseFront.Width, HouseFront.Height), () => HouseFront.Wall("#E6C08C")),
        ["house_wall_night"] = new((0, 0, HouseFront.Width, HouseFront.Height), () => HouseFront.Wall("#4F5480")),
        ["house_ledge_1"] = new((0, -4, HouseFront.Width, 36), () => HouseFront.Ledge("#C9607A")),
        ["house_ledge_2"] = new((0, -4, HouseFront.Width, 36), () => HouseFront.Ledge("#D9A24A")),
        ["house_ledge_3"] = new((0, -4, HouseFront.Width, 36), () => HouseFront.Ledge("#5E9C97")),
        ["house_sign"] = new((-12, -32, 152, 56), () => HouseFront.Sign("#F0D5A6")),
        ["house_sign_night"] = new((-12, -32, 152, 56), () => HouseFront.Sign("#C9C3DE")),

        ["thick_card"] = new((-16, -12, 136, 126), () => MenuDoors.ThickCard(120, 100)),

        ["guide_card"] = new((-14, -10, Bookmark.Width + 16, Bookmark.Height + 22), Bookmark.Paper),
        ["guide_flags"] = new((-12, -8, 134, 20), () => Bookmark.Flags(false)),
        // Only as wide as the flags, so that each of them is a ninth of the picture.
        ["guide_flags_lit"] = new((0, -8, 122, 20), () => Bookmark.Flags(true)),
        ["guide_teacher"] = new((-80, -150, 80, 20), () => Bookmark.Teacher(true)),
        ["guide_friend"] = new((-80, -150, 80, 20), () => Bookmark.Teacher(false)),
        ["guide_hands"] = new((-74, -40, 74, 8), Bookmark.Hands),

        ["menu_stage"] = new((-8, -8, MenuDoors.StageWidth + 8, MenuDoors.StageHeight + 8), MenuDoors.Stage),
        ["pencil"] = Round(44, MenuDoors.Pen),
        ["storeroom"] = new(Storeroom.Field, Storeroom.Room),
        ["storeroom_rules"] = Round(48, Storeroom.Rules),
        ["storeroom_cake"] = Round(48, () => Group(Food.Cake(), 0, 20, 1.15)),
        ["carton"] = new((-117, -192, 117, 14), Storeroom.Carton),

        ["calendar_sheet"] = new((-330, -330, 330, 340), LoginCalendar.Sheet),
        ["calendar_stamp"] = new((-70, -180, 170, 60), LoginCalendar.Stamp),
        ["calendar_step"] = Round(28, LoginCalendar.Step),
        ["flower_mark"] = Round(100, () => LoginCalendar.FlowerMark()),

        ["market_passer"] = new((-80, -190, 62, 14), Market.Passer),
        ["market_armchair"] = new((-170, -320, 170, 30), Market.Armchair),
        ["market_tophat"] = new((-150, -430, 150, 40), Market.TopHat),
        ["market_frame"] = new((-130, -340, 140, 30), Market.GoldenFrame),
        ["market_gem"] = new((-200, -310, 200, 60), Market.GemHouse),
        ["market_chest"] = new((-150, -270, 150, 30), Market.ShutChest),
        ["market_chest_lit"] = new((-230, -290, 230, 30), Market.Chest),
        ["chest_missing"] = new(Chests.Field, Chests.Missing),
        ["chest_vanished"] = new(Chests.Field, Chests.Vanished),
        ["chest_squirrel"] = new((-50, -90, 50, 14), () => Light.FloorShade(0, 0, 30) + TotemPictures.Of("daidai", 84, true)),
        ["wood_sign"] = new((-49, -8, 49, 54), () => Market.Sign("   ")),

        ["deck_cloth"] = new((0, 0, ScreenWidth, ScreenHeight), DeckTable.Gingham),
        ["deck_back"] = new((-24, -22, 608, 564), DeckTable.BackOfCard),
        ["sticker_sheet"] = new((-14, -12, 634, 344), DeckTable.Sheet),
        ["sticker_sheet_full"] = new((-14, -12, 634, 344), DeckTable.FullSheet),
        ["deck_tab_open"] = new((-8, -8, 66, 62), () => Cards.Tab(58, open: true)),
        ["glue_pot"] = new((-10, -20, 74, 100), () => DeckTable.GluePot(0)),
        ["glue_pot_full"] = new((-10, -20, 74, 100), () => DeckTable.GluePot(1)),
        ["cat_steps"] = new((0, -30, 210, 90), DeckTable.Steps),
        ["cat_paw"] = Round(52, DeckTable.Paw),

        ["reach_board"] = new((-14, -14, 160, 160), () => SkillArea.Empty()),
        ["practice_room"] = new((0, 0, PracticeRoom.Width, PracticeRoom.Height), () => Clip(RoundBox(0, 0, PracticeRoom.Width, PracticeRoom.Height, 12), PracticeRoom.Hall())),
        ["idea_night"] = new((0, 0, PracticeRoom.Width, PracticeRoom.Height), PracticeRoom.Night),
        ["idea_dawn"] = new((0, 0, ScreenWidth, ScreenHeight), PracticeRoom.Dawn),
        ["idea_hill"] = new((-130, 826, ScreenWidth + 130, 1290), PracticeRoom.Hill),
        ["lesson_book"] = new((-48, -20, 48, 8), () => PracticeRoom.Book(false)),
        ["lesson_book_pages"] = new((-48, -20, 48, 8), () => PracticeRoom.Book(true)),
        ["rank_spark"] = Round(34, () => PracticeRoom.Spark(true)),
        ["rank_spark_shining"] = Round(44, () => PracticeRoom.Spark(true, true)),
        ["rank_spark_none"] = Round(34, () => PracticeRoom.Spark(false)),
        ["idea_sparks"] = Round(960, PracticeRoom.Sparks),
        ["idea_hung_blue"] = new((-60, -300, 60, 60), () => PracticeRoom.HungFlower("blue")),
        ["idea_hung_yellow"] = new((-60, -300, 60, 60), () => PracticeRoom.HungFlower("yellow")),
        ["marble_tube"] = new((-32, -54, 32, 10), PracticeRoom.Tube),
        ["marble_tube_inside"] = new((-32, -60, 32, -32), PracticeRoom.TubeInside),
        ["wish_flower"] = Round(280, () => PracticeRoom.Wish()),

        ["backstage_left"] = new((-20, 30, 176, 560), () => BattlePreparationParts.Curtain(-1)),
        ["backstage_right"] = new((464, 30, 660, 560), () => BattlePreparationParts.Curtain(1)),
        ["backstage_night"] = new((0, 50, ScreenWidth, 570), BattlePreparationParts.Night),
        ["backstage_open"] = new((0, 50, ScreenWidth, 570), BattlePreparationParts.OpenAir),
        ["backstage_boards"] = new((0, 500, ScreenWidth, 880), BattlePreparationParts.Boards),
        ["packet_lit"] = new((-24, -24, 124, 124), BattlePreparationParts.LitPlace),
        ["backstage_drawer"] = new((0, 828, ScreenWidth, 1000), BattlePreparationParts.Drawer),
        ["backstage_drawer_front"] = new((0, 910, ScreenWidth, 1030), BattlePreparationParts.DrawerFront),

        ["birthday_cake"] = new((-260, -102, 260, 94), BirthdayCake.Cake),
        ["candle_flame"] = new((-22, -28, 22, 24), BirthdayCake.Flame),

        ["stamp_field"] = Round(136, () => StampCard.Field()),
        ["stamp_field_lit"] = Round(170, () => StampCard.Field(isLit: true)),
        ["lucky_bag"] = new((-20, -14, LuckyBag.Width + 26, LuckyBag.Height + 20), LuckyBag.Bag),
        ["lucky_bag_handle"] = new((-166, -170, 166, 30), LuckyBag.Handle),
        ["lucky_bag_label"] = new((-136, -58, 140, 62), LuckyBag.Label),
        ["bag_gone"] = new((-76, -48, 76, 48), LuckyBag.Gone),
        ["bag_dot"] = Round(20, () => LuckyBag.Dot(true)),
        ["bag_dot_gone"] = Round(20, () => LuckyBag.Dot(false)),
        ["odds_stage"] = new((-8, -8, LuckyBag.StageWidth + 8, LuckyBag.StageHeight + 8), LuckyBag.Stage),
        ["odds_parcel"] = new((-200, -240, 200, 44), LuckyBag.LitParcel),
        ["odds_bow"] = new((-200, -240, 200, 44), LuckyBag.Bow),
        ["odds_lamp"] = new((-90, -310, 140, 14), LuckyBag.Lamplighter),
        ["stamp_cat"] = new((-14, -34, 240, 156), StampCard.Cat),
        ["stamp_keeper"] = new((-150, -420, 220, -100), StampCard.Keeper),
        ["stamp_number"] = Round(40, StampCard.Number),
        ["paw_print_dry"] = Round(24, () => StampCard.Pawprint(8, "#B08C60")),
        ["stamp_paw"] = Round(130, () => StampCard.Stamped(false)),
        ["stamp_paw_wet"] = Round(140, () => StampCard.Stamped(true)),
        ["paw_print"] = Round(24, () => StampCard.Pawprint(8)),

        ["wood_shelf"] = new((-14, -12, 214, 30), DressingRoom.Shelf),
        ["measure"] = new((-46, -344, 172, 20), DressingRoom.Measure),
        ["measure_arm"] = new((-36, -40, 118, 18), DressingRoom.MeasureArm),
        ["level_flap"] = new((-16, -14, 288, 202), DressingRoom.Flap),
        ["hat_brim_back"] = new((-340, -44, 340, 56), () => DressingRoom.Brim().Behind),
        ["hat_brim"] = new((-340, -12, 340, 56), () => DressingRoom.Brim().Before),
        ["present_lid"] = new((-108, -100, 108, 18), DressingRoom.Lid),
        ["hands_moko_sheep"] = new((-110, -140, 160, 10), Puppets.People.HandsWithSheep),
        ["bookmark"] = new((-24, -8, 24, 222), DressingRoom.Bookmark),

        ["postcard"] = new(Card, () => ExpeditionParts.Postcard(false)),
        ["postcard_back"] = new(Card, () => ExpeditionParts.Postcard(true)),
        ["postcard_free"] = new((-22, -18, ExpeditionParts.Width + 22, 134), () => ExpeditionParts.Blank(true)),
        ["postcard_locked"] = new((-22, -18, ExpeditionParts.Width + 22, 134), () => ExpeditionParts.Blank(false)),
        ["suitcase"] = new((-52, -68, 52, 12), ExpeditionParts.Suitcase),
        ["tower_floor"] = new((-24, -10, 360, 70), () => ExpeditionParts.FoldedTowerFloor(false)),
        ["tower_floor_climbed"] = new((-24, -10, 360, 70), () => ExpeditionParts.FoldedTowerFloor(true)),
        ["tower_flap_left"] = new((-54, -28, 10, 262), () => ExpeditionParts.TowerWallFlap(-1)),
        ["tower_flap_right"] = new((-10, -28, 54, 262), () => ExpeditionParts.TowerWallFlap(1)),
        ["bingo_kitchen"] = new(BingoParts.Room, BingoParts.Kitchen),
        ["bingo_tray"] = new(BingoParts.Tray, BingoParts.Draw),
        ["bingo_strip"] = new((-6, -6, 126, 46), BingoParts.Strip),
        ["bingo_peg"] = Round(24, BingoParts.Peg),
        ["tower_sky"] = new(BingoParts.Room, ExpeditionParts.TowerSky),
        ["tower_room"] = new((-8, -8, 344, 230), ExpeditionParts.TowerRoom),
        ["tower_roof"] = new((-60, -90, 60, 6), ExpeditionParts.TowerRoofSeat),
        ["tower_ladder"] = new((-22, -8, 22, 260), ExpeditionParts.Ladder),
        ["book_listener"] = new((-34, -18, 160, 134), StoryStrips.Listener),
        ["gold_star"] = Round(44, () => Paper.Cut(Star(0, 1, 17, .52, 1.5), Gold, 2, shadow: (2, 2, .4), crayon: .2)),
        ["floor_plate"] = Round(52, () => ExpeditionParts.Plate(false)),
        ["floor_plate_won"] = Round(52, () => ExpeditionParts.Plate(true)),
        ["eyes_open"] = new((-64, -18, 64, 18), ExpeditionParts.OpenEyes),
        ["eyes_shut"] = new((-64, -18, 64, 18), ExpeditionParts.ClosedEyes),
        ["garland_welcome"] = new((-24, -20, 256, 76), () => Gauges.Garland(232, 5, 5, "おかえり！", sag: 7)),
        ["journey_sky"] = new((0, 0, ScreenWidth, ScreenHeight), ExpeditionParts.Sky),
        ["journey_hills"] = new((-120, 860, 760, 1138), () => Group(Landscape.Hills(900, 14, 4, "#8DB585", count: 11, width: 880), -120, 0)),
        ["contest_stage"] = new((-120, 0, 760, 1000), ExpeditionParts.ContestStage),
        ["bun"] = Round(96, () => ExpeditionParts.Bun(false)),
        ["bun_baked"] = Round(96, () => ExpeditionParts.Bun(true)),

        ["moving_house"] = new((-160, -352, 160, 22), () => MovingHouse.Draw(false)),
        ["moving_house_used"] = new((-160, -352, 160, 22), () => MovingHouse.Draw(true)),
        ["this_way_up"] = new((-68, -33, 68, 33), MovingHouse.ThisWayUp),
        ["bath_duck"] = Round(96, () => Group(Bodies.Props.Of("duck"), 6, 18, 1.1)),

        ["badge_place"] = Round(56, FriendParts.FreePlace),
        ["tin_phone"] = new((-8, -6, 104, 42), () => FriendParts.TinPhone(true)),
        ["tin_phone_slack"] = new((-8, -6, 104, 42), () => FriendParts.TinPhone(false)),
        ["friends_roofs"] = new((-120, 60, ScreenWidth + 120, 330), FriendParts.Roofs),
        ["friends_find"] = new((-16, -12, StringPhone.Width + 16, StringPhone.Height + 26), StringPhone.Find),
        ["friends_call"] = new((-16, -12, StringPhone.Width + 16, StringPhone.Height + 26), StringPhone.Call),
        ["magnifier"] = new((-60, -60, 110, 110), () => StringPhone.Glass(40)),
        ["string_cup"] = Round(76, () => StringPhone.Cup(Red)),
        ["string_cup_blue"] = Round(76, () => StringPhone.Cup(Blue)),
        ["phone_string"] = new((0, -7, 480, 7), () => Pencil.Line([(2, 0), (478, 0)], "#FFF4DC", 3, 1, .02)),
        ["string_note_1"] = Round(40, () => StringPhone.Note("#9A78C0")),
        ["string_note_2"] = Round(40, () => StringPhone.Note("#B5443A")),
        ["string_note_3"] = Round(40, () => StringPhone.Note(Teal)),
        ["photo_steam"] = new((-50, -84, 50, 84), Breakfast.Steam),
        ["photo_table"] = new((-Breakfast.Reach, 0, Breakfast.Side + Breakfast.Reach, Breakfast.Side), Breakfast.Draw),
        ["photo_camera"] = new(Studio.Room, Studio.Camera),
        ["photo_birdie"] = new((-50, -116, 50, 4), Studio.Birdie),
        ["photo_film"] = new(Studio.Film, Studio.FilmStrip),
        ["photo_pose"] = new((-14, -14, 98, 136), () => Studio.Pose(false)),
        ["photo_pose_lit"] = new((-26, -26, 110, 148), () => Studio.Pose(true)),
        ["photo_paw"] = Round(26, Studio.Paw),
        ["photo_secret"] = new((-85, -25, 85, 25), Studio.Secret),
        ["photo_print"] = new((-60, -60, 568, 658), Studio.Print),
        ["darkroom"] = new(Studio.Room, Studio.Darkroom),
        ["badge_plasters"] = Round(56, FriendParts.Plasters),

        ["harbour_sea"] = new((-350, -36, 350, 96), DiamondShopParts.Sea),
        ["harbour_boat"] = new((-130, -230, 130, 30), DiamondShopParts.Boat),
        ["harbour_diver"] = new((-140, -240, 140, 0), DiamondShopParts.Diver),
        ["delivery"] = new((0, -40, 122, 163), DiamondShopParts.Delivery),
        ["backdrop_sea"] = new((0, 0, 100, 100), () => DiamondShopParts.Backdrop("#D5E4E2")),
        ["backdrop_magic"] = new((0, 0, 100, 100), () => DiamondShopParts.Backdrop("#C8B0DF")),
        ["magician"] = new((-160, -330, 160, 0), HatShop.Magician),
        ["hat_stage"] = new((0, 0, 256, 260), HatShop.Stage),
        ["hat_stage_curtain"] = new((0, 0, 256, 260), HatShop.Curtain),
        ["sign_buy"] = new((-39, -52, 39, 52), HatShop.Sign),
        ["gold_band"] = new((-320, -46, 320, 46), HatShop.Band),
        ["pocket_hanging"] = new((-6, -6, 586, 872), BelongingsParts.Hanging),
        ["pocket_hoarder"] = new((-10, -70, BelongingsParts.WideWidth + 10, BelongingsParts.LowHeight + 10), BelongingsParts.Hoarder),
        ["light_rays"] = Round(1000, () => Light.Rays(0, 0, 500, 14, "#FFFFFF", 1)),
        ["bed_guest"] = new((-110, -110, 180, 60), House.Furniture.Guest),
        ["toy_money"] = Round(72, () => Wares.ToyMoney()),
    };

    /// <summary>
    /// Runs after the field initialisers, so `Parts` already exists and the families are added
    /// behind the single entries. An exception here would make the whole class unusable, as the
    /// runtime does not run a static constructor again.
    /// </summary>
    static PageCatalogue()
    {
        // The loop variables of a `foreach` are new in each round, so the functions stored below
        // keep their own `panel` and need no copy.
        foreach (var (name, panel) in Panels)
        {
            // Each panel gets its mirror and its growth row twice, as `mirror_{name}` and
            // `mirror_{name}_lit` and likewise for the row. Both states have the same field, so
            // switching between them does not move the picture.
            foreach (bool isLit in (bool[])[false, true])
            {
                string ending = isLit ? "_lit" : "";
                Parts[$"mirror_{name}{ending}"] = new((-40, -36, 340, 268), () => DressingRoom.Mirror(panel, isLit));
                Parts[$"growth_row_{name}{ending}"] = new((-34, -32, 646, 114), () => DressingRoom.Row(panel, isLit));
            }
            Parts[$"loudspeaker_{name}"] = new((-26, -24, 172, 324), () => ExpeditionParts.Loudspeaker(panel, false));
            // The field is the row with a margin of 16 on all four sides, so it follows when the
            // size of the row changes.
            Parts[$"friend_row_{name}"] = new((-16, -16, StringPhone.RowWidth + 16, StringPhone.RowHeight + 16), () => StringPhone.Row(panel));
            Parts[$"member_{name}"] = new((-14, -12, 316, 92), () => DeckTable.Member(panel));
            Parts[$"wisp_{name}"] = Round(84, () => DressingRoom.Wisp(panel));
            // Takes only the base colour of the panel, as do the cells and the calendar pictures
            // below; the other parts receive the whole panel.
            Parts[$"book_tab_{name}"] = new((-8, -8, 148, 54), () => DressingRoom.Divider(panel.Base));
            Parts[$"name_board_{name}"] = new((-10, -10, 402, 102), () => CharacterStage.NameBoard(panel));
            Parts[$"reach_cell_{name}"] = Round(30, () => SkillArea.Cell(panel.Base));
            Parts[$"window_sign_{name}"] = Round(32, () => CharacterWindow.Sign(panel));
            // The second argument of `Range` is a count. Starting from 1, it makes the highest
            // rank the last one included.
            foreach (int rank in Enumerable.Range(1, Ranks.Highest))
                Parts[$"window_{name}_{rank}"] = new(Window, () => CharacterWindow.Ground(panel, rank));
            Parts[$"calendar_number_{name}"] = Round(42, () => LoginCalendar.Number(panel.Base));
            Parts[$"calendar_day_{name}"] = Round(168, () => LoginCalendar.Day(panel.Base));
            // Today's sheet has a field of 210 instead of 168, which gives it 21 more on each
            // side. The centre stays the same, so it can take the place of an ordinary day if both
            // are placed by their centres.
            Parts[$"calendar_day_{name}_today"] = Round(210, () => LoginCalendar.Day(panel.Base, isToday: true));
            Parts[$"calendar_day_{name}_over"] = Round(168, () => LoginCalendar.Day(panel.Base, isOver: true));
        }
        // Here the name of the character comes first, as in `momo_medal`, whereas the families of
        // the panels end with the name or have it in the middle.
        foreach (string name in CharacterData.Characters.Keys)
        {
            // The mood is part of the name of the picture: the plain name leaves it to the default
            // of `Person`, and `_joy` asks for that mood.
            Parts[$"{name}_at_window"] = new(Window, () => CharacterWindow.Person(name));
            Parts[$"{name}_at_window_joy"] = new(Window, () => CharacterWindow.Person(name, "joy"));
            Parts[$"{name}_behind_paper"] = new(Window, () => CharacterWindow.Shadow(name));
            Parts[$"{name}_medal"] = new((-62, -82, 62, 46), () => CharacterWindow.Medal(name));
            // The same medal as above with a radius of 90. Its field of 310 x 340 replaces the 124
            // x 128 of the small one, so radius and field have to be changed together.
            Parts[$"{name}_profile"] = new((-155, -225, 155, 115), () => CharacterWindow.Medal(name, radius: 90));
            // The marble is made a little smaller and moved up by 3 to sit within the square of
            // 112, which reaches from -56 to 56.
            Parts[$"{name}_marble"] = Round(112, () => Group(CharacterWindow.Marble(name), 0, -3, .96));
            Parts[$"{name}_shoes"] = new((-60, -36, 60, 16), () => BattlePreparationParts.Shoes(name));
        }
        // `panel` is the key here, not the panel itself as in the first loop, because `Candle` is
        // given the name.
        foreach (string panel in Panels.Keys) Parts[$"candle_{panel}"] = new((-12, -38, 12, 30), () => BirthdayCake.Candle(panel));
        // `Index` counts from 0 and the names count from 1, so the first colour becomes
        // `deck_tab_1`. A new colour should go at the end of the list, since one put in between
        // would shift the numbers of those after it.
        foreach (var (i, colour) in DeckTable.TabColours.Index())
            Parts[$"deck_tab_{i + 1}"] = new((-8, -8, 66, 62), () => Cards.Tab(58, colour: colour));
        // The four states of a chest share one field, so they can replace each other without a
        // jump. The creaking and the open chest come from the same method as the one on the shelf
        // and differ in its second argument, 6 or 14; the wide one has a method of its own.
        foreach (string name in Chests.Names)
        {
            Parts[$"chest_{name}_shelf"] = new(Chests.Field, () => Chests.Of(name));
            Parts[$"chest_{name}_creaking"] = new(Chests.Field, () => Chests.Of(name, 6));
            Parts[$"chest_{name}_wide"] = new(Chests.Field, () => Chests.Wide(name));
            Parts[$"chest_{name}_open"] = new(Chests.Field, () => Chests.Of(name, 14));
        }
        // The ending is joined on as it stands, so it has to bring its own underscore. An empty
        // ending would give the plain name `market`. The street reaches 110 beyond the screen on
        // the left and right.
        foreach (var (ending, season) in Seasons.All) Parts["market" + ending] = new((-110, 0, ScreenWidth + 110, ScreenHeight), () => Market.Street(season));
        // A destination called `sky` or `hills` would replace the single entries `journey_sky` and
        // `journey_hills`.
        foreach (string name in ExpeditionDestinations.All.Keys)
            Parts[$"journey_{name}"] = new(ExpeditionDestinations.Field, () => ExpeditionDestinations.Draw(name));
        // Stores the door's own function without calling it, so a new entry in `MenuDoors.All`
        // appears here by itself, for example `news` as `menu_news`. The name `stage` is taken by
        // `menu_stage`.
        foreach (string name in MenuDoors.All.Keys) Parts[$"menu_{name}"] = new(Door, MenuDoors.All[name]);
        // Pairs each of four packets with three states, which makes twelve parts: `packet_1`,
        // `packet_1_torn`, `packet_1_locked` and so on to `packet_4_locked`. The name counts from
        // 1, but `Packet` receives the index from 0.
        foreach (var (i, (state, ending)) in Enumerable.Range(0, 4)
            .SelectMany(i => ((PacketState, string)[])[(PacketState.Closed, ""), (PacketState.Torn, "_torn"), (PacketState.Locked, "_locked")],
                (i, look) => (i, look)))
            Parts[$"packet_{i + 1}{ending}"] = new((-56, -66, 56, 66), () => BattlePreparationParts.Packet(i, state));
        // The field begins at 34, below the origin, and not above it as with most cards. A cloth
        // called `hanging` or `hoarder` would replace the single entry of that name.
        foreach (var (name, cloth) in BelongingsParts.Cloths)
            Parts[$"pocket_{name}"] = new((-10, 34, BelongingsParts.Width + 10, BelongingsParts.Height + 10),
                () => BelongingsParts.Sewn(BelongingsParts.Width, BelongingsParts.Height, cloth));
        // The fifth load is 360 wide and the others 140. The choice goes by position, so changing
        // the order of `Loads` would give the wide field to another load, and would change the
        // numbers in the names as well.
        foreach (var (i, load) in DiamondShopParts.Loads.Index())
            Parts[$"load_{i + 1}"] = new((i == 4 ? -180 : -70, -130, i == 4 ? 180 : 70, 30), load);
        foreach (int number in Enumerable.Range(1, 4))
        {
            // The frame fills its field to the edge without a margin, in the size of one side of
            // the breakfast table, while the sample below has 12 around it.
            Parts[$"photo_frame_{number}"] = new((0, 0, Breakfast.Side, Breakfast.Side), () => PhotoFrames.Of(number));
            Parts[$"photo_sample_{number}"] = new((-12, -12, 142, 142), () => PhotoFrames.Sample(number));
        }
        // The five ranks of the rosettes are a fixed number and do not follow `Ranks.Highest`,
        // unlike the windows and stamp fields.
        foreach (int rank in Enumerable.Range(1, 5))
        {
            Parts[$"badge_rosette_{rank}"] = new((-62, -62, 62, 78), () => FriendParts.Badge(rank, false));
            // The lit rosette has 10 more at the left, top and right but only 4 more at the
            // bottom, so the two pictures do not share a centre.
            Parts[$"badge_rosette_{rank}_lit"] = new((-72, -72, 72, 82), () => FriendParts.Badge(rank, true));
        }
        for (int ring = 0; ring < 5; ring++)
        {
            // A `for` loop has one variable for all its rounds. Without this copy, the five
            // functions would read `ring` after the loop had ended and would each ask for ring 5.
            int n = ring;
            // The name is put together at once but the ring is read later, when the part is drawn.
            // `idea_flower_1` shows ring 0 and `idea_flower_5` ring 4.
            Parts[$"idea_flower_{n + 1}"] = Round(540, () => PracticeRoom.FlowerRing(n));
        }
        for (int rank = 1; rank <= Ranks.Highest; rank++)
        {
            // Copied for the same reason as the ring above: otherwise each stamp field would be
            // drawn with the rank `Ranks.Highest` + 1.
            int n = rank;
            // Has the same square of 136 as the plain `stamp_field`, so a field with a rank fits
            // in its place.
            Parts[$"stamp_field_{n}"] = Round(136, () => StampCard.Field(n));
        }
    }

    /// <summary>
    /// The single entries come first and then the families, in the order in which the constructor
    /// adds them. Reading the names draws nothing.
    /// </summary>
    public static IEnumerable<string> Names => Parts.Keys;

    /// <summary>
    /// Gives null for an unknown name; upper and lower case count as different. The part is drawn
    /// again on each call, since no result is kept, so a caller that needs a picture often should
    /// hold on to it. An error in a drawing shows up here and not when the table is filled.
    /// </summary>
    public static Picture? Find(string name) => Parts.TryGetValue(name, out var part) ? Picture.Thing(part.Draw(), part.Field) : null;

    /// <summary>
    /// The field of a drawing that has its centre at 0, 0. `size` is the whole side of the square
    /// and not a radius: 44 gives -22 to 22. A drawing that lies off the centre has to be moved
    /// there first, as the cake of the storeroom is.
    /// </summary>
    private static Part Round(double size, Func<string> draw) => new((-size / 2, -size / 2, size / 2, size / 2), draw);
}
