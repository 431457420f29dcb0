using Rokkaku.Game.Home;
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.State;

namespace Rokkaku.Content.Check;

/// <summary>The pictures, templates and voices that the rows name are among the packed ones; the game would show a magenta board, or be silent.</summary>
internal sealed class AssetRules(TableFiles files, IReadOnlySet<string> assets) : TableRules(files)
{
    public override void Check()
    {
        ExpectAll(Tables.m_unit, nameof(UnitInfo.UnitId), PicturesOf);
        ExpectAll(Tables.m_unit, nameof(UnitInfo.HasVoice), unit => unit.HasVoice ? [$"Chara{unit.UnitId}"] : []);
        ExpectAll(Tables.m_item, nameof(ItemInfo.File), item => [item.File, item.IconName, item.ThumbnailName]);
        ExpectAll(Tables.m_prm_item, nameof(ItemInfo.File), item => [item.File, item.IconName, item.ThumbnailName]);
        ExpectAll(Tables.m_sticker, nameof(StickerInfo.StickerId), sticker => [sticker.IconName]);
        ExpectAll(Tables.m_approach_item, nameof(ApproachItemInfo.IconId), gift => [new ApproachItemInfo(gift).IconName]);
        ExpectAll(Tables.m_gasha_ticket, "icon_id", ticket => [$"ui_icon_gasha_ticket_{ticket.icon_id:00}"]);
        ExpectAll(Tables.m_treasure_box, nameof(TreasureBoxInfo.icon_id), box => [box.IconName]);
        ExpectAll(Tables.m_event_point, nameof(EventPointInfo.icon_id), point => [point.IconName]);
        ExpectAll(Tables.m_enemy, nameof(EnemyData.BackGroundId), enemy => [enemy.BGTextureName]);
        ExpectAll(Tables.m_explore, nameof(ExploreData.BackgroundNameId), place => [place.BannerName]);
        ExpectAll(Tables.TheaterParam, nameof(CinemaData.BackGroundId), scene => scene.BackGroundId.Select((_, index) => scene.GetBGTextureName(index)));
        ExpectAll(Tables.m_piece_type, nameof(PieceTypeData.VisualTemplate), piece => [piece.VisualTemplate]);
        ExpectAll(Tables.m_passive_skill_set, nameof(SkillSet.SkillTemplateName), skill => [skill.SkillTemplateName]);
        ExpectAll(Tables.m_piece_type, nameof(PieceTypeData.HelpTextKey), piece => [piece.HelpImageName]);
        ExpectAll(Tables.TextCommonJPN?.Where(IsIllustrated).ToArray(), nameof(TextInfo.key), text => [text.key]);
        ExpectCards();
    }

    /// <summary>It explains a page, with a picture of the same name.</summary>
    private static bool IsIllustrated(TextInfo text) =>
        text.key.StartsWith(nameof(SpotTutorial), StringComparison.Ordinal) && Enum.TryParse<SpotTutorial.Id>(text.key[nameof(SpotTutorial).Length..], out var id) && SpotHelp.HasPicture(id);

    private void ExpectCards()
    {
        StoryCardInfo[] flat = [.. Tables.m_story_card ?? [], .. Tables.m_bingcard ?? [], .. Tables.m_chain_card ?? []];
        ExpectAll(flat, nameof(StoryCardInfo.BackgroundNameId), card => [card.BackgroundName]);
        ExpectAll(Tables.m_tower_card, nameof(StoryCardInfo.BackgroundNameId), card => [card.towerFloorBgName, card.towerRoofBgName]);
        ExpectAll([.. flat, .. Tables.m_tower_card ?? []], nameof(StoryCardInfo.BannerNameId), card => [card.BannerName]);
    }

    private IEnumerable<string> PicturesOf(UnitInfo unit)
    {
        var chara = Array.Find(Tables.m_chara ?? [], chara => chara.CharaId == unit.UnitId / CharacterId.CARRY);
        var start = $"{chara?.File}_{unit.UnitId % CharacterId.CARRY:0000}";
        return unit.HasTotem ? [start + "_chara_icon", start + "_cutin", start + "_totem_icon"] : [start + "_chara_icon", start + "_cutin"];
    }

    private void ExpectAll<TRow>(TRow[]? rows, string field, Func<TRow, IEnumerable<string>> names) where TRow : class
    {
        foreach (var row in rows ?? [])
        {
            var missing = names(row).Where(name => name.Length > 0).Except(assets).ToArray();
            Expect(missing.Length == 0, row, field, $"pictures, templates or sounds that are there, not {string.Join(", ", missing)}");
        }
    }
}
