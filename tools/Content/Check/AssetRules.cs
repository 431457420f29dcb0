/*
 * Works out from the rows of many tables which asset names the game will ask for, and reports
 * those that aren't in the set of packed assets. Check pairs each table with a function that turns
 * a row into names, and ExpectAll compares these with the set and reports through Expect. Many
 * names are put together here from a number and a fixed pattern, so a pattern has to change
 * together with the names of the packed assets.
 */
using Rokkaku.Game.Home;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.State;

namespace Rokkaku.Content.Check;

/// <summary>Checks that the pictures, templates and voices named by rows are packed.</summary>
internal sealed class AssetRules(TableFiles files, IReadOnlySet<string> assets) : TableRules(files)
{
    public override void Check()
    {
        ExpectAll(Tables.m_unit, nameof(UnitInfo.UnitId), PicturesOf);
        // Only units with a voice need a sound, so the others return no names.
        ExpectAll(Tables.m_unit, nameof(UnitInfo.HasVoice), unit => unit.HasVoice ? [$"Chara{unit.UnitId}"] : []);
        ExpectAll(Tables.m_item, nameof(ItemInfo.File), item => [item.File, item.IconName, item.ThumbnailName]);
        ExpectAll(Tables.m_prm_item, nameof(ItemInfo.File), item => [item.File, item.IconName, item.ThumbnailName]);
        // Both item tables share these papers. DistinctBy keeps the first item of each series
        // picture, so a missing paper is reported once and not for every item of the series. Items
        // with group 0 belong to no series.
        ExpectAll(
            [.. (Tables.m_item ?? []).Concat(Tables.m_prm_item ?? [])
                .Where(static item => item.GroupId > 0).DistinctBy(static item => item.SeriesPictureId)],
            nameof(ItemInfo.GroupId), item => [$"series_paper_{item.SeriesPictureId}"]);
        ExpectAll(Tables.m_party_deco_item, nameof(PartyDecoItemInfo.PartyDecoItemId), PicturesOf);
        ExpectAll(Tables.m_mansion_level, nameof(MansionExp.PRMRoomNo), PicturesOf);
        ExpectAll(Tables.m_badge, nameof(BadgeInfo.RankId), badge => [$"badge_rosette_{badge.RankId}"]);
        // Every frame of a photo needs a picture and an icon, with the number padded to three
        // digits: frame 7 needs "ui_camera_frame_image007" and "ui_camera_frame_icon007". A photo
        // without frames needs nothing.
        ExpectAll(Tables.m_photo, nameof(M_Photo.frame),
            photo => (photo.frame ?? []).SelectMany(
                frame => (string[])[$"ui_camera_frame_image{frame.frame_id:000}", $"ui_camera_frame_icon{frame.frame_id:000}"]));
        ExpectAll(Tables.m_event_shop, nameof(M_EventShop.banner_name_id), shop => [$"ui_story_card_banner_event_{shop.banner_name_id:000}"]);
        ExpectAll(Tables.m_login_bonus, nameof(M_LoginBonus.banner_name_id),
            calendar => calendar.banner_name_id > 0 ? [$"ui_bg_specialbonus_{calendar.banner_name_id:000}"] : []);
        // Whether a banner is needed depends on login_bonus_id, but its number comes from
        // banner_name_id, here with four digits.
        ExpectAll(Tables.m_product, nameof(M_Product.banner_name_id),
            product => product.login_bonus_id > 0 ? [$"ui_purchase_banner_{product.banner_name_id:0000}"] : []);
        ExpectAll(Tables.m_gasha, nameof(M_Gasha.gasha_special_template_id),
            draw => draw.gasha_special_template_id > 0 ? [$"ParcelSheetSpecial{draw.gasha_special_template_id}"] : []);
        ExpectAll(Tables.m_sticker, nameof(StickerInfo.StickerId), sticker => [sticker.IconName]);
        ExpectAll(Tables.m_approach_item, nameof(ApproachItemInfo.IconId), gift => [new ApproachItemInfo(gift).IconName]);
        ExpectAll(Tables.m_gasha_ticket, "icon_id", ticket => [$"ui_icon_gasha_ticket_{ticket.icon_id:00}"]);
        ExpectAll(Tables.m_treasure_box, nameof(TreasureBoxInfo.icon_id), box => [box.IconName]);
        ExpectAll(Tables.m_event_point, nameof(EventPointInfo.icon_id), point => [point.IconName]);
        ExpectAll(Tables.m_enemy, nameof(EnemyData.BackGroundId), enemy => [enemy.BGTextureName]);
        ExpectAll(Tables.m_explore, nameof(ExploreData.BackgroundNameId), place => [place.BannerName]);
        // GetBGTextureName takes the position in the list of backgrounds, not the id found there.
        ExpectAll(Tables.TheaterParam, nameof(CinemaData.BackGroundId),
            scene => scene.BackGroundId.Select((_, index) => scene.GetBGTextureName(index)));
        ExpectAll(Tables.m_piece_type, nameof(PieceTypeData.VisualTemplate), piece => [piece.VisualTemplate]);
        ExpectAll([.. Tables.m_skill_set ?? [], .. Tables.m_passive_skill_set ?? []], nameof(SkillSet.SkillTemplateName), skill => [skill.SkillTemplateName]);
        ExpectAll(Tables.m_piece_type, nameof(PieceTypeData.HelpTextKey), piece => [piece.HelpImageName]);
        // Such a text's key is itself the name of its picture. If the table is missing, the
        // argument is null, which ExpectAll takes as no rows.
        ExpectAll(Tables.TextCommonJPN?.Where(IsIllustrated).ToArray(), nameof(TextInfo.key), text => [text.key]);
        ExpectCards();
    }

    /// <summary>Whether a text is a help text with a picture. The picture is named after the text's key.</summary>
    private static bool IsIllustrated(TextInfo text) =>
        text.key.StartsWith(nameof(SpotTutorial), StringComparison.Ordinal)
        && Enum.TryParse<SpotTutorial.Id>(text.key[nameof(SpotTutorial).Length..], out var id)
        && ScreenHelp.HasPicture(id);

    /// <summary>
    /// Story, bingo and chain cards have one background, but tower cards have two, for floor and
    /// roof. The banner is checked for all four tables together.
    /// </summary>
    private void ExpectCards()
    {
        StoryCardInfo[] flat = [.. Tables.m_story_card ?? [], .. Tables.m_bingcard ?? [], .. Tables.m_chain_card ?? []];
        ExpectAll(flat, nameof(StoryCardInfo.BackgroundNameId), card => [card.BackgroundName]);
        ExpectAll(Tables.m_tower_card, nameof(StoryCardInfo.BackgroundNameId), card => [card.towerFloorBgName, card.towerRoofBgName]);
        ExpectAll([.. flat, .. Tables.m_tower_card ?? []], nameof(StoryCardInfo.BannerNameId), card => [card.BannerName]);
    }

    /// <summary>
    /// A unit's id holds two numbers: divided by CARRY it gives the character, and the remainder,
    /// padded to four digits, the unit within that character. If the character isn't found, the
    /// name begins with an underscore, so the row is reported unless such a picture is packed. Only
    /// units with a totem need the third picture.
    /// </summary>
    private IEnumerable<string> PicturesOf(UnitInfo unit)
    {
        var chara = Array.Find(Tables.m_chara ?? [], chara => chara.CharaId == unit.UnitId / CharacterId.CARRY);
        var start = $"{chara?.File}_{unit.UnitId % CharacterId.CARRY:0000}";
        return unit.HasTotem ? [start + "_chara_icon", start + "_cutin", start + "_totem_icon"] : [start + "_chara_icon", start + "_cutin"];
    }

    /// <summary>
    /// The flame is padded to five digits and the others to four: decoration 12 needs
    /// "PartyTop_0012" but "PartyFlame_00012".
    /// </summary>
    private static IEnumerable<string> PicturesOf(PartyDecoItemInfo decoration)
    {
        var id = decoration.PartyDecoItemId;
        return [$"ui_icon_partydeco_{id:0000}", $"PartyTop_{id:0000}", $"PartyTopDeco_{id:0000}", $"PartyFlame_{id:00000}"];
    }

    /// <summary>Returns the pictures of a cottage. A hall has none, because all halls share theirs.</summary>
    private static IEnumerable<string> PicturesOf(MansionExp level)
    {
        // This object is made only to work out the kind and number of the room from PRMRoomNo.
        var room = new PremiumRoomInfo { prm_room_no = level.PRMRoomNo };
        return room.IsCottage ? [$"cottage_{room.Number}_shut", $"apart_floor_bg_{level.PRMRoomNo}", $"ui_apart_room_frame_{level.PRMRoomNo}"] : [];
    }

    /// <summary>
    /// Reports each row at most once, with all its missing names in one message. A missing table
    /// counts as empty. Empty names are skipped, since a row may leave a picture out, but a null
    /// name would throw.
    /// </summary>
    private void ExpectAll<TRow>(TRow[]? rows, string field, Func<TRow, IEnumerable<string>> names) where TRow : class
    {
        foreach (var row in rows ?? [])
        {
            var missing = names(row).Where(name => name.Length > 0).Except(assets).ToArray();
            Expect(missing.Length == 0, row, field, $"pictures, templates or sounds that exist; missing: {string.Join(", ", missing)}");
        }
    }
}
