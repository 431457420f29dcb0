using static Rokkaku.Rules.MasterData.Challenges.ChallengeTypeId;

namespace Rokkaku.GameServer.Economy;

/// <summary>Counts, lists and pays the challenges of one player.</summary>
internal sealed class Challenges(Call call)
{
    private const int RewardRefusedCode = 1;

    private readonly string today = LoginDays.ToDayText(call.JapanNow);
    private readonly string thisMonday = LoginDays.ToDayText(call.JapanNow.AddDays(-(((int)call.JapanNow.DayOfWeek + 6) % 7)));
    private ChallengeDefinition[]? shownChallenges;

    private ChallengeDefinition[] ShownChallenges => shownChallenges ??= [.. call.Server.Master.Challenges.Where(IsShown)];

    private TrackedRows<ChallengeProgress> ProgressRows => call.Player.GetTable<ChallengeProgress>("challenge");

    /// <summary>
    /// Advances the current challenges of a type, even those that aren't shown yet: players don't know that they must first take another reward to
    /// see them.
    /// </summary>
    /// <param name="isSubject">Tells whether the progress concerns the card, character or the like with the given id.</param>
    public void AddProgress(ChallengeTypeId type, long amount, Func<int, bool>? isSubject = null, bool isVictory = true)
    {
        if (amount <= 0) return;
        foreach (var task in call.Server.Master.Challenges
            .Where(task => task.IsOpen(call.JapanNow) && task.Type == type && (isVictory || !task.NeedsVictory)))
        {
            if (task.Subject != 0 && isSubject?.Invoke(task.Subject) != true) continue;
            var row = GetOrAddProgressRow(task);
            row.progress = (int)Math.Min(int.MaxValue, KeepsHighestValue(task) ? Math.Max(row.progress, amount) : row.progress + amount);
        }
    }

    /// <summary>Gives the player the reward of a cleared challenge.</summary>
    public void TakeReward(int id, ChallengeCategory category)
    {
        var task = ShownChallenges.FirstOrDefault(task => task.Id == id && task.Category == category);
        if (task is null || !IsCleared(task) || RowOf(task).get_flag)
            throw new RefusalException(WebApiStatus.ChallengeException, RewardRefusedCode, "この ごほうびは うけとれません。\nちょうせんを ひらきなおしてください。");
        GetOrAddProgressRow(task).get_flag = true;
        shownChallenges = null;
        foreach (var reward in task.Rewards.Where(reward => reward > 0)) Rewards.GiveByManagementId(call, (ulong)reward);
    }

    public ChallengeCountInfo CountTotalAndCleared(ChallengeCategory category)
    {
        var tasks = ShownChallenges.Where(task => task.Category == category).ToArray();
        return new ChallengeCountInfo { total_count = tasks.Length, clear_count = tasks.Count(IsCleared) };
    }

    /// <summary>Counts the challenges whose reward the player can take now.</summary>
    public int CountUntakenRewards() => ShownChallenges.Count(task => IsCleared(task) && !RowOf(task).get_flag);

    public M_Challenge[] List(ChallengeCategory? category = null) =>
    [
        .. from row in call.Server.Master.Files.Rows<M_Challenge>("m_challenge")
           let task = ChallengeDefinition.FromRow(row)
           where IsShown(task) && (category is null || task.Category == category)
           select FillInProgress(row, task),
    ];

    public M_ChallengeEvent[] ListEventChallenges() =>
    [
        .. from row in call.Server.Master.Files.Rows<M_ChallengeEvent>("m_challenge_event")
           let task = ChallengeDefinition.FromRow(row)
           where IsShown(task)
           select FillInProgress(row, task),
    ];

    /// <summary>
    /// Whether a challenge is open and the player sees it. A challenge that follows another one appears only once the reward of the earlier one is
    /// taken. A challenge of an event appears only if the house has reached a certain level, or the player has made progress in it.
    /// </summary>
    private bool IsShown(ChallengeDefinition task) => task.IsOpen(call.JapanNow) && (task.PrevId == 0 || RowOf(task, task.PrevId).get_flag)
        && (!task.IsEvent || call.Player.Player.mansion_level >= StoryCardConst.MinLevelForEventChallenges || RowOf(task).progress > 0);

    private bool IsCleared(ChallengeDefinition task) => ProgressOf(task) >= task.Goal;

    /// <summary>
    /// Returns the progress in a challenge. Levels, for example, are read from the player's other rows instead of being counted.
    /// </summary>
    private int ProgressOf(ChallengeDefinition task) => task.Type switch
    {
        MaxUnitLevel => call.Player.Units.All.Max(row => row.unit_level),
        UnitCount => call.Player.Units.All.Count,
        PlayerLevel => call.Player.Player.mansion_level,
        PlayerExp => (int)Math.Min(int.MaxValue, call.Player.Player.mansion_exp),
        UnitLevel20 => call.Player.Units.All.Count(row => row.unit_level >= 20),
        UnitLevel50 => call.Player.Units.All.Count(row => row.unit_level >= 50),
        _ => RowOf(task).progress,
    };

    private ChallengeProgress RowOf(ChallengeDefinition task) => RowOf(task, task.Id);

    /// <summary>
    /// Returns the player's row for the challenge with this id. If there is none, or only one from an earlier day or week, returns an empty row.
    /// </summary>
    /// <param name="like">The challenge itself, or another one of the same kind and period.</param>
    private ChallengeProgress RowOf(ChallengeDefinition like, int id) =>
        ProgressRows.Find(row => row.id == id && row.is_event == like.IsEvent) is { } row && row.period == GetPeriodStartDay(like)
            ? row
            : new ChallengeProgress();

    /// <summary>Returns the day, or the Monday of the week, to which new progress belongs; empty for a challenge that never restarts.</summary>
    private string GetPeriodStartDay(ChallengeDefinition task) => task.Category switch
    {
        ChallengeCategory.Daily => today,
        ChallengeCategory.Weekly => thisMonday,
        _ => "",
    };

    private ChallengeProgress GetOrAddProgressRow(ChallengeDefinition task)
    {
        var row = ProgressRows.FindToChange(
            row => row.id == task.Id && row.is_event == task.IsEvent, () => new ChallengeProgress { id = task.Id, is_event = task.IsEvent });
        var period = GetPeriodStartDay(task);
        if (row.period != period) (row.period, row.progress, row.get_flag) = (period, 0, false);
        return row;
    }

    private static bool KeepsHighestValue(ChallengeDefinition task) => task.Range == ChallengeRangeId.OneShot || task.Type == MaxCombo;

    private M_Challenge FillInProgress(M_Challenge row, ChallengeDefinition task)
    {
        (row.progress, row.clear_flag, row.get_flag) = (ProgressOf(task), IsCleared(task), RowOf(task).get_flag);
        return row;
    }

    private M_ChallengeEvent FillInProgress(M_ChallengeEvent row, ChallengeDefinition task)
    {
        (row.progress, row.clear_flag, row.get_flag) = (ProgressOf(task), IsCleared(task), RowOf(task).get_flag);
        return row;
    }
}
