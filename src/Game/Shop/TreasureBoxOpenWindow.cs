using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Shop;

/// <summary>Opens treasure boxes: the box shakes, its lid flies open, and the prizes leap out.</summary>
public sealed class TreasureBoxOpenWindow : ModalWindow
{
    private const float ShakeTime = 0.9f, PrizeInterval = 0.06f, AutoCloseDelay = 5;
    private const int ColumnCount = 5;

    public Node? Chest, Burst, PrizeParent;

    private bool isTapped;

    private enum ButtonId { Tap }

    public void Open(TreasureBoxInfo box, int count)
    {
        Node.SetPicture("Chest", box.IconName + "_shelf");
        Node.SetText("Ribbon", box.Name);
        BindButtons<ButtonId>(Node, _ => isTapped = true);
        StartRoutine(CoOpenBoxes(box, count));
    }

    protected override void OnBackKey() => isTapped = true;

    private IEnumerator<Wait?> CoOpenBoxes(TreasureBoxInfo box, int count)
    {
        var note = new SentToPresentBoxNote();
        var open = WebApiManager.Post(ApiTreasureBoxOpen.CreateRequest(box.treasure_box_id, count));
        yield return open.SendRoutine;
        if (open.StatusCode != WebApiStatus.OK || open.Response?.treasure_box_get_info is not { Length: > 0 } won)
        {
            Close();
            yield break;
        }
        // The server has given the prizes already, but the header's counters only rise as the prizes leap out.
        using var held = ResourceManager.PlayerData.SubtractFromShown(won);
        isTapped = false;
        for (float time = 0; time < ShakeTime && !isTapped; time += World.RawDeltaTime)
        {
            Chest!.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.09f * MathF.Sin(time / ShakeTime * MathF.PI * 12));
            yield return null;
        }
        Chest!.LocalRotation = Quaternion.Identity;
        Node.SetPicture("Chest", box.IconName + "_wide");
        Burst?.SetActive(true);
        PlaySound(SoundId.SE_0150_Happy);
        yield return StartRoutine(CoShowPrizes(won, held));
        Node.SetText("Words", (won.Length > 1
            ? AppText.Common("PresentBoxMultiSuccess", won.Length)
            : AppText.Common("PresentBoxSingleSuccess", GetPrizeName(won[0]), won[0].num)) + note);
        // A tap that was meant to speed up the animation must not close the window before the player has seen the prizes.
        InputManager.RestartEarlyClickGuard();
        isTapped = false;
        for (float time = 0; time < AutoCloseDelay && !isTapped; time += World.RawDeltaTime) yield return null;
        Close(1);
    }

    private IEnumerator<Wait?> CoShowPrizes(TreasureBoxGetInfo[] won, UnshownAmounts held)
    {
        var slot = ResourceManager.LoadAsset<Template>("LeapingPrize");
        foreach (var (i, prize) in won.Take(ColumnCount * 2).Index())
        {
            // The animation changes the prize's own position, so its place in the grid is set on a parent object.
            var place = new Node("Place", PrizeParent);
            var inRow = Math.Min(won.Length - i / ColumnCount * ColumnCount, ColumnCount);
            place.GetOrAddRect().AnchoredPosition = new Vector2((i % ColumnCount - (inRow - 1) / 2f) * 112, -i / ColumnCount * 112);
            if (slot?.Instantiate(place) is not { } node) continue;
            var reward = new RewardInfo { RewardType = prize.reward_type, MiscId = prize.misc_id, Num = prize.num };
            held.ShowReward(reward);
            node.SetPicture("Icon", RewardIconFinder.GetIconName(reward));
            node.SetText("Count", $"×{prize.num:N0}");
            if (!isTapped) yield return Wait.Seconds(PrizeInterval);
        }
    }

    private static string GetPrizeName(TreasureBoxGetInfo prize) => ResourceManager.RewardDatabase.GetRewardName(prize.reward_type, prize.misc_id);
}
