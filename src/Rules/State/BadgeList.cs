/*
 * Records badges by id alone: a badge counts through its presence, and no other value is set or
 * updated here.
 */
namespace Rokkaku.Rules.State;

public class BadgeList : RowTable<U_Badge, U_Badge, ulong>
{
    public U_Badge[]? Badge;

    protected override ref U_Badge[]? Entries => ref Badge;

    public void Set(ulong badge_id)
    {
        if (Find(badge_id) is null) Append(new U_Badge { badge_id = badge_id });
    }

    protected override ulong KeyOf(U_Badge entry) => entry.badge_id;

    protected override U_Badge MakeEntry(U_Badge row) => row;

    /// <summary>
    /// Empty because a row for a badge already held has nothing to carry over.
    /// </summary>
    protected override void UpdateEntry(U_Badge held, U_Badge row)
    {
    }
}
