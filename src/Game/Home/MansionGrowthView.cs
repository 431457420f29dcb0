using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.Home;

/// <summary>Shows the experience that the house gains and celebrates its new levels. Then shows the coins that the player gains.</summary>
public sealed class MansionGrowthView : EngineBehaviour
{
    private const float PartSlideTime = 0.2f, SparkFlightTime = 0.4f, CountTime = 0.3f, PartSlideDistance = 300;

    public Node? Medal, Experience, Coin, Spark;

    /// <summary>The header and footer of the house. The header is hidden while the growth is shown.</summary>
    private HeaderFooter? headerFooter;
    private HeaderFooterContent temporaryHeaderFooterContent = HeaderFooterContent.None;

    private static int ShownLevel => ResourceManager.MansionDatabase.GetMansionLevelByExp(ResourceManager.PlayerData.MansionExp);

    /// <summary>
    /// Shows experience and coins that the player has just got, and ends when all of it was shown. The player's state already has both.
    /// </summary>
    public static IEnumerator<Wait?> CoShowExpAndCoins(int exp, int coin)
    {
        if (exp <= 0 && coin <= 0) yield break;
        var view = InstantiateUiTemplate(ResourceManager.LoadAsset<Template>(nameof(MansionGrowthView)), true)?.Get<MansionGrowthView>();
        if (view is null) yield break;
        yield return view.StartRoutine(view.CoAnimateExpAndCoins(exp, coin));
        view.Node.Destroy();
        MansionScene.Instance?.MarkOpenableRooms();
    }

    protected override void OnCreated()
    {
        headerFooter = HomeScene.Instance?.HeaderFooter;
        headerFooter?.AddTemporaryContent(temporaryHeaderFooterContent = headerFooter.ShownContent.WithoutHeader);
    }

    protected override void OnDestroyed() => headerFooter.OrNull()?.RemoveTemporaryContent(temporaryHeaderFooterContent);

    private IEnumerator<Wait?> CoAnimateExpAndCoins(int exp, int coin)
    {
        using var held = ResourceManager.PlayerData.SubtractFromShown(coins: coin, mansionExp: exp);
        Experience?.SetText("Label", $"+{exp:N0}");
        Coin?.SetText("Label", $"{coin:N0}");
        Coin?.SetActive(false);
        StartRoutine(CoSlidePart(Medal, -PartSlideDistance, true));
        yield return StartRoutine(CoSlidePart(Experience, PartSlideDistance, true));
        if (exp > 0)
        {
            yield return StartRoutine(CoFlySpark());
            yield return StartRoutine(CoCountExperience(held));
        }
        if (coin > 0) yield return StartRoutine(CoShowCoins(held));
        yield return Wait.Seconds(0.5f);
        StartRoutine(CoSlidePart(Medal, -PartSlideDistance, false));
        StartRoutine(CoSlidePart(Coin, PartSlideDistance, false));
        yield return StartRoutine(CoSlidePart(Experience, PartSlideDistance, false));
    }

    private IEnumerator<Wait?> CoFlySpark()
    {
        if (Spark is null || Experience is null || Medal is null) yield break;
        Spark.SetActive(true);
        for (var share = 0f; share < 1; share += World.DeltaTime / SparkFlightTime)
        {
            Spark.WorldPosition = Vector3.Lerp(Experience.WorldPosition, Medal.WorldPosition, 1 - MathF.Cos(share * MathF.PI / 2));
            yield return null;
        }
        Spark.SetActive(false);
    }

    private IEnumerator<Wait?> CoCountExperience(UnshownAmounts held)
    {
        var (level, gain, left) = (ShownLevel, held.MansionExp, (double)held.MansionExp);
        while (held.MansionExp > 0)
        {
            using (PlayLoopingSound(SoundId.SE_0130_GainExp))
                while (held.MansionExp > 0 && level == ShownLevel)
                {
                    left -= gain * World.DeltaTime / CountTime;
                    held.MansionExp = (ulong)Math.Max(0, left);
                    yield return null;
                }
            while (level < ShownLevel)
            {
                level++;
                PlaySound(SoundId.SE_0180_MansionLvUp);
                var cheers = Windows.Open<MansionLevelUp>(window => window.Level = level);
                yield return cheers;
                // The window shows a live picture of the house. When it disappears, all such pictures stop, so the next window only opens after that.
                yield return Wait.While(() => cheers.Window is { IsGone: false });
            }
        }
    }

    private IEnumerator<Wait?> CoShowCoins(UnshownAmounts held)
    {
        Coin?.SetActive(true);
        held.Coins = 0;
        PlaySound(SoundId.SE_0020_OK2);
        yield return StartRoutine(CoSlidePart(Coin, PartSlideDistance, true));
    }

    /// <param name="part">What slides.</param>
    /// <param name="way">How far away from its place it begins or ends.</param>
    /// <param name="comes">Whether it slides in, not out.</param>
    private IEnumerator<Wait?> CoSlidePart(Node? part, float way, bool comes)
    {
        if (part is null) yield break;
        var place = part.LocalPosition with { X = comes ? part.LocalPosition.X : part.LocalPosition.X + way };
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + (World.DeltaTime / PartSlideTime));
            var away = comes ? 1 - MathF.Sin(share * MathF.PI / 2) : share - 1;
            part.LocalPosition = place + new Vector3(way * away, 0, 0);
            yield return null;
        }
    }
}
