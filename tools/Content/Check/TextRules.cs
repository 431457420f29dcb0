/*
 * Builds text keys from the values of table rows and looks each up in the set of keys from
 * TextCommonJPN. Each call in Check gives ExpectAll a filter for the rows that need a text and a
 * function that makes the key. A missing text is noted at the row that needs it, not in the text
 * table.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Collection;

namespace Rokkaku.Content.Check;

/// <summary>Checks that texts exist whose keys the game makes from a row. Otherwise players would see the key.</summary>
internal sealed class TextRules(TableFiles files) : TableRules(files)
{
    private readonly HashSet<string> keys = [.. (files.Tables.TextCommonJPN ?? []).Select(text => text.key)];

    public override void Check()
    {
        ExpectAll(Tables.m_unit, nameof(UnitInfo.Rarity), unit => unit.Rarity > 0, UnitGrouping.RarityTextKeyOf);
        ExpectAll(Tables.m_skill_set, nameof(SkillSet.SkillTypeIconId),
            skill => skill.SkillTypeIconId > 0, skill => $"SkillType{skill.SkillTypeIconId}");
        // The number is padded to three digits: group 7 needs FurnitureSeriesText007.
        ExpectAll(Tables.m_item, nameof(ItemInfo.GroupId), item => item.GroupId > 0, item => $"FurnitureSeriesText{item.GroupId:000}");
        ExpectAll(Tables.m_gasha, nameof(M_Gasha.gasha_type), _ => true, draw => $"GachaNote{(GachaType)draw.gasha_type}");
        StoryCardInfo[] cards = [.. Tables.m_story_card ?? [], .. Tables.m_bingcard ?? []];
        ExpectAll(cards, nameof(StoryCardInfo.CardMode), _ => true, card => $"StoryCardModeText{card.CardMode}");
        ExpectAll(cards, nameof(StoryCardInfo.StoryCardId), card => !card.IsAboutVillain && !card.IsFreeBattle, card => $"StoryCardWords{card.Id}");
    }

    /// <summary>
    /// Rows must be classes, because TableFiles finds a row's place by reference, and a struct
    /// would be boxed anew.
    /// </summary>
    private void ExpectAll<TRow>(TRow[]? rows, string field, Func<TRow, bool> isShown, Func<TRow, string> key) where TRow : class
    {
        foreach (var row in (rows ?? []).Where(isShown)) Expect(keys.Contains(key(row)), row, field, $"the text {key(row)} in TextCommonJPN");
    }
}
