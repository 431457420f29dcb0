using System.Globalization;
using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Home;

/// <summary>The calendar of gifts: today's field is stamped, then any tap closes it.</summary>
public sealed class LoginBonusWindow : ModalWindow
{
    private const float StampDelay = 0.6f, StampFall = 0.25f;
    private const int Columns = 6;

    private static readonly string[] Colours = ["red", "orange", "green", "blue", "blue", "purple", "yellow"];

    /// <summary>Seven days run round the middle, where the best gift lies.</summary>
    private static readonly Vector2[] Week = [new(-84, 147), new(84, 147), new(168, 0), new(84, -145), new(-84, -145), new(-168, 0), new(0, 0)];

    /// <summary>Comes down on today's field.</summary>
    public Node? Stamp, Days;

    private Node? today;
    private bool isStamped;

    private enum Button { Tap }

    public M_LoginBonus Bonus { get; set; } = new();

    protected override void Enter()
    {
        Node.SetText("Ribbon", Bonus.login_bonus_name);
        Node.SetText("Range", AppText.Common("LoginBonusDateRange", FormatDate(Bonus.op_date), FormatDate(Bonus.ed_date)));
        var rewards = Bonus.reward ?? [];
        for (var i = 0; i < rewards.Length; i++) AddDay(rewards[i], i, rewards.Length);
        ShowGuests();
        Bind<Button>(Node, _ => Tap());
        StartRoutine(CoStamp());
    }

    protected override void Back() => Tap();

    private static string FormatDate(string? date) => DateTime.TryParse(date, CultureInfo.InvariantCulture, out var day)
        ? day.ToString(AppText.Common("LoginBonusDateFormat"), CultureInfo.InvariantCulture) : "";

    private void AddDay(M_LoginBonusReward day, int index, int count)
    {
        if (ResourceManager.LoadAsset<Template>("CalendarDay")?.Instantiate(Days) is not { } field) return;
        var isToday = day.days_no == Bonus.login_cnt;
        var place = count == Week.Length ? Week[index] : new Vector2(index % Columns - (Math.Min(count, Columns) - 1) / 2f, (count - 1) / Columns / 2f - index / Columns) * 150;
        // A month of small fields fits the same sheet.
        var scale = count > Columns + 1 ? 0.56f : 1;
        field.UseRect().AnchoredPosition = place * scale;
        field.LocalScale = new Vector3(scale);
        field.SetPicture("Paper", $"calendar_day_{Colours[index % Colours.Length]}{(isToday ? "_today" : "")}");
        if (isToday) field.Find("Paper")!.UseRect().SizeDelta = new Vector2(210);
        field.SetText("Number", day.days_no.ToString(CultureInfo.InvariantCulture));
        field.Show("Mark", day.days_no < Bonus.login_cnt);
        if (ResourceManager.RewardDatabase.GetManagementReward(day.reward_management_id1) is { } reward)
        {
            field.SetReward("Icon", reward);
            field.SetText("Count", $"×{reward.Num:N0}");
        }
        if (isToday) today = field;
    }

    /// <summary>Two of the player's own are glad with them.</summary>
    private void ShowGuests()
    {
        var guests = Node.GetAllInChildren<CharaController>(includeInactive: true);
        var units = AppClient.Player.Units.GetAll();
        for (var i = 0; i < guests.Count; i++)
        {
            guests[i].Node.SetActive(i < units.Length);
            if (i < units.Length) guests[i].Show(units[(Bonus.login_cnt + i) % units.Length]);
        }
    }

    private IEnumerator<Wait?> CoStamp()
    {
        Stamp?.SetActive(false);
        if (today is null || Stamp is null)
        {
            isStamped = true;
            yield break;
        }
        yield return Wait.Seconds(StampDelay);
        Stamp.SetActive(true);
        for (float time = 0; time < StampFall && !isStamped; time += World.DeltaTime)
        {
            Stamp.Position = today.Position;
            Stamp.LocalPosition += new Vector3(60, 40 + 260 * (1 - time / StampFall), 0);
            yield return null;
        }
        MarkToday();
        yield return Wait.Seconds(0.3f);
        Stamp.SetActive(false);
    }

    private void MarkToday()
    {
        if (isStamped) return;
        isStamped = true;
        today?.Show("Mark");
        PlaySound(SoundId.SE_0020_OK2);
        foreach (var guest in Node.GetAllInChildren<CharaController>()) guest.PlayMotion(ECharaMotion.Happy);
    }

    // An early tap shows the end, the next one goes on.
    private void Tap()
    {
        if (isStamped) Close(1);
        else MarkToday();
    }
}
