namespace Rokkaku.Game.Shop.Draws;

/// <summary>A page that lists what a parcel may hold: the characters who may come, and those of whom one is guaranteed.</summary>
internal sealed record PrizePageData(int Step, string Title, PrizeInfo[] Possible, PrizeInfo[] Guaranteed)
{
    public static PrizePageData[] MakePages(GachaInfo info, PrizeInfo[] prizes, GachaListResponse rows) => info.Type switch
    {
        GachaType.StepUp => [.. MakeStepPages(info, prizes, rows)],
        GachaType.Stamp => [.. MakeStampPages(info, prizes, rows)],
        _ => [new(0, AppText.Common($"Gacha{info.Type}"), prizes, [])],
    };

    private static IEnumerable<PrizePageData> MakeStepPages(GachaInfo info, PrizeInfo[] prizes, GachaListResponse rows)
    {
        foreach (var step in (rows.m_gasha_step ?? []).Where(row => row.gasha_id == info.Id).OrderBy(static row => row.step))
        {
            var own = Array.FindAll(prizes, prize => prize.StepId == step.gasha_step_id);
            yield return new(
                step.step, AppText.Common("StepUpGashaCurrentStep", step.step),
                Array.FindAll(own, static prize => !prize.IsFixed), Array.FindAll(own, static prize => prize.IsFixed));
        }
    }

    /// <summary>Returns the pages of a stamp card. All steps without a guaranteed character offer the same units and share the first page.</summary>
    private static IEnumerable<PrizePageData> MakeStampPages(GachaInfo info, PrizeInfo[] prizes, GachaListResponse rows)
    {
        var usual = Array.FindAll(prizes, static prize => !prize.IsFixed);
        var stamps = (rows.m_gasha_stamp ?? []).Where(row => row.gasha_id == info.Id).OrderBy(static row => row.step).ToArray();
        var sure = stamps
            .Select(stamp => (
                stamp.step, Prizes: Array.FindAll(prizes, prize => prize.IsFixed && prize.StampId == stamp.gasha_stamp_id)))
            .Where(static page => page.Prizes.Length > 0).ToArray();
        if (sure.Length < stamps.Length) yield return new(0, AppText.Common("StampGashaDetailTitleNormal"), usual, []);
        foreach (var (step, own) in sure) yield return new(step, AppText.Common("StampGashaDetailTitleNumbered", step), usual, own);
    }
}
