using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Framework.Resources;

namespace Rokkaku.Game.Title;

/// <summary>Downloads the bundles and shows the progress. Meanwhile, it introduces five characters.</summary>
public sealed class DownloadWindow : Component
{
    public static readonly float PAGE_WIDTH = 640;

    /// <summary>The share of the progress bar for making the bundles, if this machine does that. Downloading them is quick afterwards.</summary>
    private const float BundleMakingShare = 0.9f;

    private const float RetryPause = 1;

    /// <summary>The seconds until the next character is shown: enough to read the text about the current one.</summary>
    private const float SecondsPerCard = 8;

    private static readonly ulong[] units = [10010000, 20010000, 30010000, 40010000, 50010000];

    public CommonGauge? progressBar;
    public Label? progressText;
    public Node? loadingTicker;

    /// <summary>The parent of the characters. It has one child for each, a page width apart.</summary>
    public Node? charaRoot;
    public Label? charaNameText, charaDescText;
    public PageDots? pageDots;

    /// <summary>The buttons that show the previous character and the next one.</summary>
    public ButtonEx[] arrowButton = [];

    private FlickCtl? flickCtl;
    private RubyRichText? rubyNameText;
    private Vector3 charaPos;
    private int page;

    /// <summary>The seconds for which the current character has been shown.</summary>
    private float elapsedCardSeconds;

    /// <summary>The progress shown when the download begins. By then, making the bundles may have filled a part of the progress bar.</summary>
    private float downloadStartProgress;
    private string progressRateFormat = "F1";

    public bool IsDone { get; private set; }

    public bool IsError { get; private set; }

    public float Progress { get; private set; }

    private int maxpages => units.Length;

    /// <summary>Sets how the percentage is written: with one decimal place if <paramref name="n"/> is 0, otherwise without.</summary>
    public void SetType(int n) => progressRateFormat = n == 0 ? "F1" : "F0";

    protected override void OnStarted()
    {
        ShowProgress(0);
        loadingTicker?.SetActive(false);
        rubyNameText = charaNameText?.Node.GetOrAdd<RubyRichText>();
        page = World.Random.Next(maxpages);
        StartRoutine(CoSetup());
    }

    protected override void Update()
    {
        // Shows the next card by itself, so that players who only wait see more than one.
        if ((elapsedCardSeconds += World.DeltaTime) >= SecondsPerCard) ShowNextCard();
        if (flickCtl?.Update() != true) return;
        MoveCharactersWithSwipe();
        if (flickCtl.CurrentPage != page) ShowCard(flickCtl.CurrentPage);
    }

    private IEnumerator<Wait?> CoSetup()
    {
        yield return null;
        yield return Wait.Until(() => ResourceManager.IsMasterDataReady);
        if (charaRoot is null || Engine.UiCamera is not { } camera) yield break;
        flickCtl = new FlickCtl(camera, maxpages, PAGE_WIDTH) { DragArea = charaRoot };
        flickCtl.ChangeCurrentPage(page, true);
        // The window itself takes the taps. If the cards did, the second of two quick taps would hit another card, and be ignored as accidental.
        Node.GetOrAdd<EventTrigger>().Clicked += _ => ShowNextCard();
        charaPos = charaRoot.LocalPosition;
        MoveCharactersWithSwipe();
        ShowPage();
        if (arrowButton.Length < 2) yield break;
        arrowButton[0].onLongPress = () => TurnPage(-1);
        arrowButton[1].onLongPress = () => TurnPage(1);
    }

    /// <summary>Brings the given bundles up to date, or all bundles if the list is null. Tries again until that has succeeded.</summary>
    public IEnumerator<Wait?> CoDownload(string[]? bundleNames)
    {
        ShowProgress(0);
        loadingTicker?.SetActive(true);
        (IsDone, IsError) = (false, false);
        while (!AssetBundleManager.Initialized)
        {
            ShowProgress(BundleMakingShare * (World.FindService<BackgroundBundleBuilder>()?.BuildProgress ?? 0));
            yield return null;
        }
        downloadStartProgress = Progress;
        var names = bundleNames ?? AssetBundleManager.GetAllAssetBundleNames();
        while (true)
        {
            IsError = false;
            // Each attempt needs a new calculator, because the old one still counts the bundles of the last attempt.
            var progress = new DownloadProgressCalculator([.. names.Select(AssetBundleManager.GetAssetBundleSize)]);
            var fetching = AssetBundleManager.DownloadAssetBundle(
                names, (share, fileIndex, isComplete, error) => HandleDownloadProgress(progress, share, fileIndex, isComplete, error));
            yield return Wait.Until(() => IsDone || IsError || fetching is { HasFailed: true });
            if (IsDone) break;
            if (!IsError) yield return Wait.Seconds(RetryPause);
        }
    }

    private void HandleDownloadProgress(DownloadProgressCalculator progress, float share, int fileIndex, bool isComplete, string error)
    {
        if (error == "" && !isComplete)
        {
            if (progress.ComputeOverallProgress(fileIndex, share) is var all && !float.IsNaN(all))
                ShowProgress(downloadStartProgress + (1 - downloadStartProgress) * all);
            return;
        }
        ShowProgress(share);
        loadingTicker?.SetActive(false);
        if (error == "") IsDone = true;
        else IsError = true;
    }

    private void ShowProgress(float rate)
    {
        Progress = rate;
        progressBar?.SetGaugeRate(rate);
        progressText?.Text = (rate * 100).ToString(progressRateFormat, CultureInfo.InvariantCulture) + "%";
    }

    private void TurnPage(int by)
    {
        if (page + by < 0 || page + by >= maxpages) return;
        flickCtl?.ChangeCurrentPage(page + by, false);
        ShowCard(page + by);
    }

    /// <summary>Shows the next card, and after the last card the first one, unless the player is dragging the cards.</summary>
    private void ShowNextCard()
    {
        if (flickCtl is { IsMoved: false }) TurnPage((page + 1) % maxpages - page);
    }

    private void ShowCard(int to)
    {
        (page, elapsedCardSeconds) = (to, 0);
        ShowPage();
        AudioManager.Instance.PlaySound(SoundId.SE_0090_SlideUI, false, 0, 0);
    }

    private void ShowPage()
    {
        if (arrowButton.Length > 1)
        {
            arrowButton[0].Node.SetActive(page > 0);
            arrowButton[1].Node.SetActive(page < maxpages - 1);
        }
        pageDots?.Show(page, maxpages);
        rubyNameText?.SetText(ResourceManager.CharacterDatabase.GetCharacterRubyName(units[page]));
        charaDescText?.Text = ResourceManager.CharacterDatabase.GetCharacterDesc(units[page]) ?? "";
    }

    private void MoveCharactersWithSwipe()
    {
        if (charaRoot is not null && flickCtl is not null) charaRoot.LocalPosition = charaPos + flickCtl.Offset;
    }
}
