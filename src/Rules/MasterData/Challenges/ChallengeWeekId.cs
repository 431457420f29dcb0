/*
 * Numbers weekdays from Monday as 1, unlike System.DayOfWeek, where Sunday is 0.
 */
namespace Rokkaku.Rules.MasterData.Challenges;

public enum ChallengeWeekId
{
    All = 0,
    Monday = 1,
    Tueday = 2,
    Wednesday = 3,
    Thursday = 4,
    Friday = 5,
    Saturday = 6,
    Sunday = 7,
}
