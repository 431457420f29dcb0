using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop;

/// <summary>Lists the presents that wait, with their time limits, and lets the player take them. Another tab lists those already taken.</summary>
public sealed class PresentBoxWindow : ModalWindow
{
    private const int MaxRows = 100, WarningDays = 3;

    private const float PresentFlightInterval = 0.08f;

    /// <summary>The present that each row of the list shows.</summary>
    private readonly Dictionary<Node, U_Box> presentsByRow = [];
    private readonly IntervalTimer refreshTimer = new(30);
    private readonly List<U_Box>?[] presentsByTab = new List<U_Box>?[2];
    private RowList<U_Box>? rows;
    private PresentTab tab;

    private enum PresentTab { Arrived, Taken }

    private enum ButtonId { ReceiveAll }

    private enum RowButtonId { Action }

    private bool ShowsArrived => tab == PresentTab.Arrived;

    protected override void OnOpening()
    {
        rows = new RowList<U_Box>(Node.FindDeep("List"), "PresentRow", FillRow);
        BindButtons<PresentTab>(Node, wanted => StartRoutine(CoShowTab(wanted)));
        BindButtons<ButtonId>(Node, _ => ReceiveAll());
        Node.FindDeep(nameof(PresentTab.Arrived))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        StartRoutine(CoShowTab(PresentTab.Arrived));
    }

    protected override void Update()
    {
        base.Update();
        if (!HasBlockingRoutine && refreshTimer.TryStartInterval() && presentsByTab[(int)tab] is not null) ShowPresents();
    }

    private static string DescribeTimeLeft(string? expiry, DateTime now)
    {
        if (UnixTime.IsEndless(expiry)) return AppText.Common("PresentBoxRemainIndefinite");
        var limit = DateText.ParseOrDefault(expiry);
        var left = limit > now ? limit - now : TimeSpan.Zero;
        var days = (int)left.TotalDays;
        var key = days > 0 ? "PresentBoxRemainDays" : "PresentBoxRemainHours";
        return AppText.Common(days > WarningDays ? key : key + "Red", days > 0 ? days : left.Hours);
    }

    private IEnumerator<Wait?> CoShowTab(PresentTab wanted)
    {
        tab = wanted;
        Node.ShowPart(nameof(ButtonId.ReceiveAll), ShowsArrived);
        Node.ShowPart("Warning", ShowsArrived);
        if (presentsByTab[(int)wanted] is null)
        {
            // The rows of the other tab are hidden while this tab's list is loaded.
            rows!.Show([], wanted);
            Node.ShowPart("Empty", false);
            yield return StartRoutine(CoLoad(wanted));
        }
        if (tab == wanted) ShowPresents();
    }

    /// <summary>Loads one of the two lists. If that fails, the list is empty.</summary>
    private IEnumerator<Wait?> CoLoad(PresentTab wanted)
    {
        if (wanted == PresentTab.Arrived)
        {
            var list = WebApiManager.Post(new ApiBoxList());
            yield return Wait.Until(() => list.IsDone);
            presentsByTab[0] = [.. list.Response?.u_box ?? []];
        }
        else
        {
            var history = WebApiManager.Post(new ApiBoxHistory());
            yield return Wait.Until(() => history.IsDone);
            presentsByTab[1] = [.. history.Response?.u_box_history ?? []];
        }
    }

    private void ShowPresents()
    {
        var shown = presentsByTab[(int)tab] ?? [];
        rows?.Show([.. shown.Take(MaxRows)], tab);
        Node.ShowPart("Empty", shown.Count == 0);
        Node.SetButtonBright(nameof(ButtonId.ReceiveAll), shown.Count > 0);
        Node.SetPicture("Behind/Face", shown.Count == 0 ? "ui_peeping_rinko_asleep" : "ui_peeping_rinko_joy");
        Node.SetText("Empty", AppText.Common(ShowsArrived ? "PresentBoxEmpty" : "PresentBoxHistoryEmpty"));
    }

    private void FillRow(Node row, U_Box box)
    {
        var (type, waits) = ((RewardTypeId)box.reward_type, !string.IsNullOrEmpty(box.expiry_date));
        presentsByRow[row] = box;
        row.ShowPart("Icon");
        row.SetRewardIcon("Icon", RewardOf(box));
        // A character in the present box is shown as a closed parcel.
        if (waits && type == RewardTypeId.Unit && ResourceManager.CharacterDatabase.GetUnitData(box.misc_id) is { } somebody)
            row.SetPicture("Icon", $"parcel_{somebody.UnitPanelColorType.ToString().ToLowerInvariant()}_{(int)somebody.Rarity}");
        row.SetText("Title", IsNamedWithoutCount(type)
            ? NameOf(box)
            : $"{NameOf(box)} {AppText.Common("TimesPrefix")}{box.num.ToString("N0", CultureInfo.InvariantCulture)}");
        row.SetText("Note", box.description);
        row.SetText("Time", waits ? DescribeTimeLeft(box.expiry_date, AppClient.CurrentDateTime)
            : DateText.ParseOrDefault(box.updated_at, default).ToString("yyyy/MM/dd H:mm", CultureInfo.InvariantCulture));
        row.ShowPart("Light", type == RewardTypeId.Unit);
        row.ShowPart(nameof(RowButtonId.Action), waits);
        BindButtons<RowButtonId>(row, _ => StartBlockingRoutine(CoReceive([box])));
    }

    /// <summary>
    /// Takes all listed presents except characters and rice balls (stamina). Characters are unwrapped one by one, and the player may want to keep
    /// rice balls for later.
    /// </summary>
    private void ReceiveAll()
    {
        U_Box[] taken = [.. (presentsByTab[0] ?? []).Take(MaxRows)
            .Where(static box => (RewardTypeId)box.reward_type is not (RewardTypeId.Stamina or RewardTypeId.Unit))];
        if (taken.Length > 0) StartBlockingRoutine(CoReceive(taken));
        else if (presentsByTab[0] is { } arrived) Windows.ShowNotice(AppText.Common(arrived.Count > 0 ? "PresentBoxOneByOne" : "PresentBoxEmpty"));
    }

    private IEnumerator<Wait?> CoReceive(U_Box[] boxes)
    {
        PlaySound(SoundId.SE_0160_ReceivePresent);
        var (level, coins, diamonds, points) = (AppClient.AppSettings.mansionStatus.Level, Player.Coins, Player.Diamonds, Player.ShoppingPoint);
        var arrival = boxes is [{ reward_type: (int)RewardTypeId.Unit } somebody] ? new Draws.PresentBoxUnitGainCalculator(somebody.misc_id) : null;
        var get = WebApiManager.Post(new ApiBoxGet { box_no_list = [.. boxes.Select(static box => box.box_no)] });
        yield return get.SendRoutine;
        var isAll = false;
        if (get.StatusCode == WebApiStatus.OK && get.Response?.get_box_no_list is { Length: > 0 } got)
        {
            // Keeps the gained coins, diamonds, points and experience off the screen for now. The gain can be larger than the presents: furniture can
            // raise the level of the house, which brings rewards.
            using var held = Player.SubtractFromShown(
                Player.Coins - coins, Player.Diamonds - diamonds, Player.ShoppingPoint - points,
                mansionExp: get.Response.mansion_exp);
            var received = boxes.Where(box => got.Contains(box.box_no)).ToArray();
            if (arrival is not null) yield return Windows.Open<Draws.GachaCutScene>(scene => scene.Units = [arrival.Result], "PresentBoxCutScene");
            else
            {
                yield return StartRoutine(CoFlyToCounters(received, held));
                foreach (var message in DescribeReceived(received, get.Response.mansion_exp)) yield return Windows.ShowNotice(message);
            }
            held.Dispose();
            if (AppClient.AppSettings.mansionStatus.Level is var now && now > level)
            {
                yield return Windows.ShowNotice(AppText.Common("MansionLevelUp", now));
                MansionScene.Instance?.MarkOpenableRooms();
            }
            presentsByTab[0]?.RemoveAll(box => got.Contains(box.box_no));
            isAll = received.Length == boxes.Length;
        }
        // Loads the list again if some presents weren't taken, or if a character's skill couldn't rise any more: the reward for that can be a new
        // present.
        if (!isAll || arrival is { WasSkillFull: true }) yield return StartRoutine(CoLoad(PresentTab.Arrived));
        // The list of taken presents may have changed, even if not all were taken.
        presentsByTab[1] = null;
        yield return StartRoutine(CoShowTab(tab));
        if (isAll) yield break;
        // Presents that weren't taken are still listed if the player can't hold them. Otherwise they are gone, for example because they have expired.
        var stays = presentsByTab[0]!.Exists(left => boxes.Any(box => box.box_no == left.box_no));
        if (get.StatusCode == WebApiStatus.OK) yield return Windows.ShowNotice(AppText.Common(stays ? "PresentBoxFull" : "PresentBoxTooLate"));
    }

    /// <summary>
    /// Lets the taken presents that are in view fly to the header, top first. When coins or diamonds land, their counter rises. The amounts of the
    /// presents out of view are added at the end.
    /// </summary>
    private IEnumerator<Wait?> CoFlyToCounters(U_Box[] received, UnshownAmounts held)
    {
        Routine? last = null;
        var view = Node.FindDeep("List")?.GetInChildren<ScrollView>()?.Node.GetOrAddRect();
        var inView = presentsByRow
            .Where(shown => shown.Key.IsActiveSelf && received.Contains(shown.Value) && view?.Contains(shown.Key.WorldPosition) == true)
            .OrderByDescending(static shown => shown.Key.WorldPosition.Y).ToArray();
        foreach (var (row, box) in inView)
        {
            last = StartRoutine(CoFlyToCounters(row, box, held));
            row.FindDeep("Icon")?.SetActive(false);
            yield return Wait.Seconds(PresentFlightInterval);
        }
        yield return last;
        foreach (var box in received.Except(inView.Select(static shown => shown.Value))) held.ShowReward(RewardOf(box));
    }

    private IEnumerator<Wait?> CoFlyToCounters(Node row, U_Box box, UnshownAmounts held)
    {
        yield return StartRoutine(new FlyingIcon(this).CoFly(row.FindDeep("Icon"), FlyingIcon.CounterOf((RewardTypeId)box.reward_type)));
        held.ShowReward(RewardOf(box));
    }

    private static PlayerData Player => ResourceManager.PlayerData;

    private static RewardInfo RewardOf(U_Box box) => new() { RewardType = (RewardTypeId)box.reward_type, MiscId = box.misc_id, Num = box.num };

    private static IEnumerable<string> DescribeReceived(U_Box[] received, int experience)
    {
        if (received is [var one])
        {
            var type = (RewardTypeId)one.reward_type;
            yield return IsFurniture(one) ? AppText.Common("PresentBoxSingleSuccess3", NameOf(one), experience)
                : IsNamedWithoutCount(type) ? AppText.Common("PresentBoxSingleSuccess2", NameOf(one))
                : AppText.Common("PresentBoxSingleSuccess", NameOf(one), one.num);
            yield break;
        }
        var furniture = received.Count(IsFurniture);
        if (received.Length > furniture) yield return AppText.Common("PresentBoxMultiSuccess", received.Length - furniture);
        if (furniture > 0) yield return AppText.Common("PresentBoxMultiSuccess3", furniture, experience);
    }

    private static string NameOf(U_Box box) => ResourceManager.RewardDatabase.GetRewardName((RewardTypeId)box.reward_type, box.misc_id);

    private static bool IsFurniture(U_Box box) => (RewardTypeId)box.reward_type is RewardTypeId.Item or RewardTypeId.PremiumItem;

    /// <summary>Whether things of this type are named without a number, as a player can have only one of each.</summary>
    private static bool IsNamedWithoutCount(RewardTypeId type) =>
        type is RewardTypeId.Unit or RewardTypeId.Item or RewardTypeId.PremiumItem or RewardTypeId.Badge or RewardTypeId.Sticker;
}
