/*
 * Fills a calendar with the rewards of a login bonus and then plays a stamp animation on today's
 * field. OnOpening reads Bonus, so Bonus has to be set before the window opens. AddDay remembers
 * today's field and its mark, which the stamp routine and MarkToday use afterwards. Taps and the
 * back key both end in Tap, where isStamped decides between finishing the animation early and
 * closing.
 */
using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Platform;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Home;

/// <summary>The calendar of a login bonus. Today's gift gets a stamp, and the next tap closes the window.</summary>
public sealed class LoginBonusWindow : ModalWindow
{
    private const float StampDelay = 0.6f, StampFallTime = 0.25f, StampFallHeight = 260, ShakeWidth = 3, SilhouetteCheerDelay = 0.05f;

    /// <summary>
    /// Used with the index modulo 7, so the eighth day is red again, and the fourth and fifth days
    /// are both blue.
    /// </summary>
    private static readonly string[] DayColourNames = ["red", "orange", "green", "blue", "blue", "purple", "yellow"];
    private static readonly Colour CheeringSilhouetteColour = new(0.95f, 0.77f, 0.31f, 1);

    /// <summary>The stamp that comes down on today's gift, and the node that contains the calendar's fields, one for each day.</summary>
    public Node? Stamp, DaysRoot;

    /// <summary>
    /// Both stay null if login_cnt matches none of the shown days.
    /// </summary>
    private Node? today, todayMark;
    private bool isStamped;
    private Routine? stampRoutine;

    private enum ButtonId { Tap }

    public M_LoginBonus Bonus { get; set; } = new();

    protected override void OnOpening()
    {
        Node.SetText("Ribbon", Bonus.login_bonus_name);
        Node.SetText("Range", UnixTime.IsEndless(Bonus.ed_date)
            ? ""
            : AppText.Common("LoginBonusDateRange", FormatDate(Bonus.op_date), FormatDate(Bonus.ed_date)));
        ShowSpecialBonusPicture();
        // A missing reward list gives an empty calendar, and days beyond MaxDays are dropped
        // before the layout is made, so the layout counts only fields that are really added.
        var rewards = (Bonus.reward ?? []).Take(CalendarLayout.MaxDays).ToArray();
        var layout = new CalendarLayout(rewards.Length);
        foreach (var sheet in new[] { "Comb", "Sheet" }) Node.ShowPart(sheet, layout.IsMonth == (sheet == "Sheet"));
        // Begins at 1 because each step joins a day to the one before it: five rewards get four
        // steps.
        for (var i = 1; i < rewards.Length && layout.IsRingShaped; i++) AddPathBetweenDays(layout.PositionOf(i - 1), layout.PositionOf(i));
        for (var i = 0; i < rewards.Length; i++) AddDay(rewards[i], i, layout);
        ShowCheeringCharacters();
        BindButtons<ButtonId>(Node, _ => Tap());
        // Has to come after the AddDay loop, since the routine looks at once whether there is a
        // field for today.
        stampRoutine = StartRoutine(CoStamp());
    }

    protected override void OnBackKey() => Tap();

    /// <summary>
    /// A date that is null or can't be parsed becomes an empty text instead of an error.
    /// </summary>
    private static string FormatDate(string? date) => DateTime.TryParse(date, CultureInfo.InvariantCulture, out var day)
        ? day.ToString(AppText.Common("LoginBonusDateFormat"), CultureInfo.InvariantCulture) : "";

    /// <summary>Shows the picture of a special bonus, if it has one.</summary>
    private void ShowSpecialBonusPicture()
    {
        // An id of 0 or less hides the picture. Otherwise the id is padded to three digits, so 7
        // loads ui_bg_specialbonus_007.
        Node.ShowPart("Scene", Bonus.banner_name_id > 0);
        if (Bonus.banner_name_id > 0) Node.SetPicture("Scene", $"ui_bg_specialbonus_{Bonus.banner_name_id:000}");
    }

    private void AddPathBetweenDays(Vector2 from, Vector2 to)
    {
        if (ResourceManager.LoadAsset<Template>("CalendarStep")?.Instantiate(DaysRoot) is not { } step) return;
        // The step lies half way between both days and is turned along the line. From (0, 0) to
        // (100, 100) it sits at (50, 50), turned by 45 degrees.
        step.GetOrAddRect().AnchoredPosition = (from + to) / 2;
        step.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(to.Y - from.Y, to.X - from.X));
    }

    private void AddDay(M_LoginBonusReward day, int index, CalendarLayout layout)
    {
        if (ResourceManager.LoadAsset<Template>("CalendarDay")?.Instantiate(DaysRoot) is not { } field) return;
        // login_cnt counts from 1 and index from 0. With login_cnt 3, index 2 is today, while 0
        // and 1 are over and already show their mark. Today's mark stays hidden until MarkToday.
        var isToday = index == Bonus.login_cnt - 1;
        field.GetOrAddRect().AnchoredPosition = layout.PositionOf(index);
        field.LocalScale = new Vector3(layout.Scale);
        field.SetPicture("Paper",
            $"calendar_day_{DayColourNames[index % DayColourNames.Length]}{(isToday ? "_today" : index < Bonus.login_cnt ? "_over" : "")}");
        if (isToday) field.FindByPath("Paper")!.GetOrAddRect().SizeDelta = new Vector2(210);
        field.SetPicture("Number/Paper", $"calendar_number_{DayColourNames[index % DayColourNames.Length]}");
        field.SetText("Number", day.days_no.ToString(CultureInfo.InvariantCulture));
        field.ShowPart("Mark", index < Bonus.login_cnt - 1);
        if (ResourceManager.RewardDatabase.GetManagementReward(day.reward_management_id1) is { } reward)
        {
            field.SetRewardIcon("Icon", reward);
            field.SetText("Count", $"×{reward.Num:N0}");
            if (isToday) Node.ShowPart(layout.IsMonth ? "Sheet/InBox" : "Comb/InBox", reward.SendTo == RewardTo.PresentBox);
        }
        if (isToday) (today, todayMark) = (field, field.FindByPath("Mark"));
    }

    /// <summary>Shows two of the player's characters, each with a coloured silhouette behind them.</summary>
    private void ShowCheeringCharacters()
    {
        var units = AppClient.Player.Units.GetAll().ToArray();
        // DistinctBy keeps the first unit of each character, so shuffling beforehand varies the
        // clothes as well as the characters.
        World.Random.Shuffle(units);
        // Keeps one unit of each character, so that nobody appears twice in different clothes.
        units = [.. units.DistinctBy(CharacterId.Of)];
        foreach (var (i, place) in new[] { "Left", "Right" }.Index())
        {
            var pair = Node.FindDeep(place)?.GetAllInChildren<CharaController>(includeInactive: true) ?? [];
            foreach (var guest in pair)
            {
                guest.Node.SetActive(units.Length > 0);
                // Both figures of a pair get the same unit. With only one character, the remainder
                // is 0 on both sides, so it appears left and right.
                if (units.Length > 0) guest.Show(units[i % units.Length]);
            }
            // The first figure of a pair is the silhouette and the last the character itself, an
            // order CoCheer relies on too. A lone figure keeps its colours.
            if (pair.Count > 1) pair[0].SilhouetteColour = CheeringSilhouetteColour;
        }
    }

    private IEnumerator<Wait?> CoStamp()
    {
        Stamp?.SetActive(false);
        if (today is null || Stamp is null)
        {
            // Without a field for today nothing will be stamped, so the next tap may close the
            // window.
            isStamped = true;
            yield break;
        }
        yield return Wait.Seconds(StampDelay);
        Stamp.SetActive(true);
        Stamp.LocalScale = today.LocalScale;
        yield return StartRoutine(CoMoveStampVertically(1, 0));
        MarkToday();
        var place = DaysRoot!.LocalPosition;
        for (float time = 0; time < 0.3f; time += World.DeltaTime)
        {
            // The swing starts at up to 3 units and fades evenly to nothing: half way, at 0.15
            // seconds, at most 1.5 are left.
            DaysRoot.LocalPosition = place + new Vector3(0, ShakeWidth * MathF.Sin(time * 70) * (1 - time / 0.3f), 0);
            yield return null;
        }
        // The last frame of the loop usually leaves a small offset, which this removes.
        DaysRoot.LocalPosition = place;
        yield return StartRoutine(CoMoveStampVertically(0, 1));
        Stamp.SetActive(false);
    }

    /// <summary>Moves the stamp from one height to another; 0 is on the paper.</summary>
    private IEnumerator<Wait?> CoMoveStampVertically(float from, float to)
    {
        for (float time = 0; time <= StampFallTime; time += World.DeltaTime)
        {
            PlaceStampAtHeight(float.Lerp(from, to, time / StampFallTime));
            yield return null;
        }
        // Frame times rarely hit the end exactly, so the final height is set separately.
        PlaceStampAtHeight(to);
    }

    private void PlaceStampAtHeight(float height)
    {
        // Starts from the mark on each call, so offsets don't add up from frame to frame. Height
        // 0.5 puts the stamp 130 units above it, times the scale of today's field.
        Stamp!.WorldPosition = todayMark!.WorldPosition;
        Stamp.LocalPosition += new Vector3(0, StampFallHeight * height, 0) * today!.LocalScale;
    }

    private void MarkToday()
    {
        isStamped = true;
        todayMark?.SetActive(true);
        today?.FindByPath("Icon")?.Pulse();
        PlaySound(SoundId.SE_0110_LogInStamp);
        StartRoutine(CoCheer());
    }

    /// <summary>Lets both characters cheer. The silhouettes behind them do the same a moment later.</summary>
    private IEnumerator<Wait?> CoCheer()
    {
        foreach (var place in new[] { "Left", "Right" }) Node.FindDeep(place)?.GetAllInChildren<CharaController>()[^1].PlayMotion(ECharaMotion.Happy);
        yield return Wait.Seconds(SilhouetteCheerDelay);
        foreach (var place in new[] { "Left", "Right" }) Node.FindDeep(place)?.GetAllInChildren<CharaController>()[0].PlayMotion(ECharaMotion.Happy);
    }

    /// <summary>Stamps today's gift at once if the stamp is still on its way, otherwise closes the window.</summary>
    private void Tap()
    {
        if (isStamped) Close(1);
        else
        {
            // Without this the routine would reach MarkToday as well, and the sound and the
            // cheering would come twice.
            StopRoutine(stampRoutine);
            Stamp?.SetActive(false);
            MarkToday();
            InputManager.RestartEarlyClickGuard();
        }
    }
}
