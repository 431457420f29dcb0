namespace Rokkaku.Rules.State;

public class TreasureBoxList : RowTable<U_TreasureBox, U_TreasureBox, int>
{
    public U_TreasureBox[]? TreasureBox;

    private DateTime dateTime;
    private bool recalc;
    private int validCount;

    protected override ref U_TreasureBox[]? Entries => ref TreasureBox;

    public new void Setup(U_TreasureBox[]? rows, bool add)
    {
        base.Setup(rows, add);
        recalc |= rows is not null;
    }

    /// <summary>Adds boxes of a kind that the player didn't have. The number of a known kind stays as it is.</summary>
    public void Set(int treasure_box_id, int num)
    {
        if (Find(treasure_box_id) is null) Append(new U_TreasureBox { treasure_box_id = treasure_box_id, treasure_box_num = num });
    }

    /// <summary>Returns how many boxes can be opened at a given time. The result is cached until the time or the server's rows change.</summary>
    public int GetCount(DateTime time, RewardDatabase rewards)
    {
        if (time != dateTime || recalc)
        {
            (dateTime, recalc) = (time, false);
            validCount = GetAll().Where(box => box.treasure_box_num > 0 && IsWithinOpeningPeriod(time, box, rewards))
                .Sum(box => box.treasure_box_num);
        }

        return validCount;
    }

    protected override int KeyOf(U_TreasureBox entry) => entry.treasure_box_id;

    protected override U_TreasureBox MakeEntry(U_TreasureBox row) => row;

    protected override void UpdateEntry(U_TreasureBox held, U_TreasureBox row) => held.treasure_box_num = row.treasure_box_num;

    private static bool IsWithinOpeningPeriod(DateTime time, U_TreasureBox box, RewardDatabase rewards) =>
        rewards.GetTreasureBox(box.treasure_box_id) is { } info && info.StartTime <= time && time <= info.EndTime;
}
