/*
 * Monday is 1 and Sunday 7, whereas DayOfWeek has Sunday as 0.
 */
namespace Rokkaku.Rules.MasterData;

public enum ChallengeWeekId
{
    All,
    Monday,
    Tueday,
    Wednesday,
    Thursday,
    Friday,
    Saturday,
    Sunday,
}
