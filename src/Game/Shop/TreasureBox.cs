using System.Globalization;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Game.Shop;

/// <summary>Shelves of treasure boxes: what may be in each, how many the player has, and the buttons that open one or several.</summary>
public sealed class TreasureBox : PageBase
{
    /// <summary>The least and the most boxes that can be opened together.</summary>
    private const int MinBoxesTogether = 2, MaxBoxesTogether = 10;

    /// <summary>The number of prizes in a line, and the height that each further line adds to a shelf.</summary>
    private const int PrizesPerLine = 4, LineHeight = 44;

    private const int HelpPageNumber = 24;

    public Node? ShelfParent;

    private readonly List<(Node Node, TreasureBoxInfo Box)> boxShelves = [];
    private ClipPlayer? lidClipPlayer;

    private enum ButtonId { One, Several, Best }

    public override void OnClicked(HomeScene.ButtonId id)
    {
        if (id == HomeScene.ButtonId.Back) Selected = Previous;
        else if (id == HomeScene.ButtonId.QuestionButton) WebPages.OpenWebViewHelp(HelpPageNumber);
    }

    protected override void OnEnabled()
    {
        DiscardCache = true;
        var now = AppClient.CurrentDateTime;
        foreach (var box in ResourceManager.RewardDatabase.GetTreasureBox().Where(box => box.StartTime <= now && now <= box.EndTime)) AddShelf(box);
        HighlightBestOwnedBox();
        IsReady = true;
    }

    /// <summary>
    /// Highlights the best kind of box that the player has, and lets its lid move. The best kind that the player lacks appears as an outline with a
    /// startled magician, as if he had made the box vanish.
    /// </summary>
    private void HighlightBestOwnedBox()
    {
        var best = boxShelves.FindLast(static shelf => GetOwnedCount(shelf.Box) > 0).Node;
        var bestMissing = boxShelves.FindLast(static shelf => GetOwnedCount(shelf.Box) == 0).Node;
        foreach (var (shelf, box) in boxShelves)
        {
            shelf.SetPicture("Chest/Shut",
                shelf == bestMissing ? "chest_vanished" : GetOwnedCount(box) > 0 ? box.IconName + "_shelf" : "chest_missing");
            shelf.ShowPart("Glow", shelf == best);
            shelf.ShowPart(nameof(ButtonId.Best), shelf == best);
            shelf.ShowPart(nameof(ButtonId.Several), shelf != best);
            shelf.ShowPart("Chest/Creaking", false);
            shelf.ShowPart("Chest/Open", false);
            shelf.ShowPart("Chest/Shut");
            shelf.FindDeep("Chest")?.Get<ClipPlayer>()?.Stop();
        }
        lidClipPlayer = best?.FindDeep("Chest")?.Get<ClipPlayer>();
        lidClipPlayer?.Play("LidLifts");
    }

    /// <summary>Restarts the movement of the highlighted box's lid when the player touches the screen, so that the creature inside ducks.</summary>
    protected override void Update()
    {
        if (InputManager.IsInputBegan(0, true) || InputManager.IsInputBegan(0, false)) lidClipPlayer?.Play("LidLifts");
    }

    private static int GetOwnedCount(TreasureBoxInfo box) => AppClient.Player.TreasureBox.Find(box.treasure_box_id)?.treasure_box_num ?? 0;

    private void AddShelf(TreasureBoxInfo box)
    {
        if (ResourceManager.LoadAsset<Template>("ChestShelf")?.Instantiate(ShelfParent) is not { } shelf) return;
        boxShelves.Add((shelf, box));
        shelf.SetText("Name", box.Name);
        shelf.ShowPart("Date", box.Type == TreasureBoxType.Event);
        shelf.SetText("Date", box.EndTime.ToString(AppText.Common("TreasureboxDateFormat"), CultureInfo.InvariantCulture));
        foreach (var reward in (box.reward ?? [])
            .Select(static row => ResourceManager.RewardDatabase.GetManagementReward(row.reward_management_id)).OfType<RewardInfo>())
            AddPrizePicture(shelf, reward);
        var more = new Vector2(0, Math.Max(0, (shelf.FindDeep("Prizes")!.Children.Count - 1) / PrizesPerLine) * LineHeight);
        shelf.GetOrAddRect().Size += more;
        shelf.FindDeep("Card")!.GetOrAddRect().Size += more;
        BindButtons<ButtonId>(shelf, button => OpenBoxes(shelf, box, button == ButtonId.One ? 1 : Math.Min(GetOwnedCount(box), MaxBoxesTogether)));
        BindButton(shelf.FindDeep("Chest")!, () => Windows.Open<TreasureBoxGetWindow>(window => window.Show(box, GetOwnedCount(box))));
        ShowOwnedCount(shelf, box);
    }

    /// <summary>Adds the picture of a prize that may be in the box. A tap on the picture shows the prize's name.</summary>
    private void AddPrizePicture(Node shelf, RewardInfo reward)
    {
        var prize = ResourceManager.LoadAsset<Template>("ChestPrize")!.Instantiate(shelf.FindDeep("Prizes"));
        prize.SetRewardIcon("Icon", reward);
        prize.SetText("Label", $"×{reward.Num:N0}");
        BindButton(prize, () => Windows.Open<TreasureBoxGetWindow>(window => window.Show(reward)));
    }

    private static void ShowOwnedCount(Node shelf, TreasureBoxInfo box)
    {
        var count = GetOwnedCount(box);
        shelf.SetText("Count", AppText.Common("ScoreAttackRewardCount", count));
        foreach (var button in (ButtonId[])[ButtonId.Several, ButtonId.Best])
        {
            shelf.SetText($"{button}", AppText.Common("TreasureboxMultiOpen2", Math.Clamp(count, MinBoxesTogether, MaxBoxesTogether)));
            SetEnabled(shelf, button, count >= MinBoxesTogether);
        }
        shelf.SetPicture("Chest/Creaking", box.IconName + "_creaking");
        shelf.SetPicture("Chest/Open", box.IconName + "_open");
        SetEnabled(shelf, ButtonId.One, count > 0);
    }

    private static void SetEnabled(Node shelf, ButtonId button, bool isEnabled) =>
        shelf.FindDeep(button.ToString())?.Get<ButtonBase>()?.Interactable = isEnabled;

    private void OpenBoxes(Node shelf, TreasureBoxInfo box, int count)
    {
        if (GetOwnedCount(box) < Math.Max(count, 1)) SetCurrentPressSound(SoundId.SE_0040_Buzzer);
        else StartBlockingRoutine(CoOpen(shelf, box, count));
    }

    private IEnumerator<Wait?> CoOpen(Node shelf, TreasureBoxInfo box, int count)
    {
        yield return Windows.Open<TreasureBoxOpenWindow>(window => window.Open(box, count));
        ShowOwnedCount(shelf, box);
        HighlightBestOwnedBox();
    }
}
