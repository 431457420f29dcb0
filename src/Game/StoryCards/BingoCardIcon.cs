/*
 * Lays out the squares of a bingo card and animates the step from one progress snapshot to the
 * next. Setup must run first: it stores the page and the snapshot that the other methods read, and
 * builds the buns and the strips of lines that are already full. CoShowProgress then bakes new
 * buns one by one; the strips and prizes of lines that a bun fills follow before the next bun.
 * Meanwhile fulfilledSquareFlags and strips run ahead of shownProgress, which changes only at the
 * end.
 */
using Rokkaku.Game.Characters;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Templates;
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.StoryCards;

/// <summary>The bingo card as a baker's tray: 25 buns, a strip of paper under each full line, and the shelf of prizes.</summary>
public sealed class BingoCardIcon : CardStepsView
{
    private const float GaugeTime = 1, BakeTime = 0.4f, UnrollTime = 0.3f, HopTime = 0.35f, HopInterval = 0.08f, HopHeight = 22;
    private static readonly Vector2 FirstSquarePosition = new(-225, 228), SquareSpacing = new(95, -75.7f);

    public Node? StripParent, BunParent, PrizeParent;
    public CharaController? Villain;

    private readonly List<BingoCardMass> masses = [];
    /// <summary>
    /// An entry stays null until its line is shown as full. ShowLineEnds and CoShowProgress go by
    /// this, so Setup has to add the strips before it calls Refresh.
    /// </summary>
    private readonly Node?[] strips = new Node?[BingoCardLayout.LinesPerCard];
    private StoryCardCard parentPage = null!;
    private StoryCardSnapshot shownProgress = null!;
    /// <summary>
    /// A copy of the snapshot's flags, because CoShowProgress sets them one at a time while it
    /// still compares the old snapshot with the new one.
    /// </summary>
    private bool[] fulfilledSquareFlags = [];
    private int chosenSquare = -1;

    private StoryCardInfo Card => parentPage.Card;

    /// <summary>
    /// Squares count along a row first, and the negative Y spacing puts later rows lower. With a
    /// side of 5, square 7 is in column 2 of row 1, at (-225 + 2 * 95, 228 - 75.7) = (-35, 152.3).
    /// </summary>
    internal static Vector2 GetSquarePosition(int square) =>
        FirstSquarePosition + (new Vector2(square % BingoCardLayout.Side, square / BingoCardLayout.Side) * SquareSpacing);

    public override void Setup(StoryCardCard shown, StoryCardSnapshot was)
    {
        (parentPage, shownProgress, fulfilledSquareFlags) = (shown, was, [.. was.FulfilledMissionFlags]);
        var template = ResourceManager.LoadAsset<Template>(nameof(BingoCardMass));
        for (var square = 0; square < shownProgress.FulfilledMissionFlags.Length; square++)
        {
            var bun = template!.Instantiate(BunParent).Get<BingoCardMass>()!;
            bun.Node.GetOrAddRect().AnchoredPosition = GetSquarePosition(square);
            bun.Setup(this, square, Card.MissionIds![square].BingNos);
            masses.Add(bun);
        }
        for (var line = 0; line < BingoCardLayout.LinesPerCard; line++)
            if (shownProgress.FullLineFlags[line]) AddFullLineStrip(line);
        Villain?.Show(ResourceManager.CharacterDatabase.Enemies.GetEnemyData(Card.MissionIds?[0].EnemyId ?? 0)?.VisualId1 ?? 0);
        Refresh();
    }

    public override void CancelClick() => masses.ForEach(static bun => bun.CancelClick());

    public void PassPressToPage(PointerEvent pointer) => parentPage.StepPressStarted?.Invoke(pointer);

    public void OnClicked(int square)
    {
        if (!parentPage.IsPlayable || parentPage.HasPendingResult || square == chosenSquare) return;
        PlaySound(SoundId.SE_0080_Swap);
        chosenSquare = square;
        Refresh();
        parentPage.SetBingoMissionText(square);
    }

    /// <summary>
    /// Moves the gauges of the buns (the squares of the card) to the new progress. Then bakes each bun whose mission is newly fulfilled, and shows
    /// the prize for each line that becomes full.
    /// </summary>
    public override IEnumerator<Wait?> CoShowProgress(StoryCardSnapshot now)
    {
        var before = shownProgress;
        // Skipped if no mission has moved. The last frame falls short of the full share, so the
        // exact rates come from ShowState afterwards.
        for (var time = 0f; time < GaugeTime && !now.MissionProgress.SequenceEqual(before.MissionProgress); time += World.DeltaTime)
        {
            foreach (var (square, bun) in masses.Index())
                bun.ShowGauge(float.Lerp(GetSquareProgress(before, square), GetSquareProgress(now, square), time / GaugeTime));
            yield return null;
        }
        // Index of the next prize to pay. If two lines were full and one bun fills two more, those
        // pay prizes 2 and 3, counted from 0.
        var lines = before.FullLineCount;
        foreach (var (square, bun) in masses.Index()
            .Where(each => now.FulfilledMissionFlags[each.Index] && !before.FulfilledMissionFlags[each.Index]))
        {
            parentPage.SetBingoMissionText(square);
            PlaySound(SoundId.SE_0110_LogInStamp);
            // Must come before ShowLineEnds and the search for full lines, which both read this
            // flag.
            fulfilledSquareFlags[square] = true;
            bun.ShowState(true, false, 1);
            ShowLineEnds();
            yield return StartRoutine(CoMakeSquaresHop([bun], BakeTime));
            // Lines that already have a strip are left out, so that they don't pay again.
            foreach (var line in Enumerable.Range(0, BingoCardLayout.LinesPerCard)
                .Where(line => strips[line] is null && BingoCardLayout.IsLineComplete(line, n => fulfilledSquareFlags[n])).ToArray())
                yield return StartRoutine(CoShowFullLineAndPrize(line, lines++));
        }
        shownProgress = now;
        Refresh();
    }

    internal void Refresh()
    {
        foreach (var (square, bun) in masses.Index())
            bun.ShowState(shownProgress.FulfilledMissionFlags[square], square == chosenSquare, GetSquareProgress(shownProgress, square));
        parentPage.Node.SetText("Lines", AppText.Common("BingoLines", shownProgress.FullLineCount));
        ShowLineEnds();
        ShowPrizes(shownProgress.FullLineCount);
    }

    /// <summary>
    /// A missing mission, or one without a positive target, gives 0, which also avoids a division
    /// by zero. With a target of 4, progress 3 gives 0.75 and progress 6 is capped at 1.
    /// </summary>
    private static float GetSquareProgress(StoryCardSnapshot snapshot, int square) =>
        ResourceManager.StoryCardDatabase.GetMission(snapshot.Card, square) is { Param1: > 0 } mission
            ? Math.Min(1, (float)snapshot.MissionProgress[square] / mission.Param1)
            : 0;

    private IEnumerator<Wait?> CoShowFullLineAndPrize(int line, int prize)
    {
        PlaySound(SoundId.SE_0140_LvUp);
        var strip = AddFullLineStrip(line);
        var whole = strip.LocalScale;
        for (var time = 0f; time < UnrollTime; time += World.DeltaTime)
        {
            strip.LocalScale = whole with { X = time / UnrollTime };
            yield return null;
        }
        strip.LocalScale = whole;
        ShowLineEnds();
        yield return StartRoutine(CoMakeSquaresHop([.. BingoCardLayout.GetLineSquares(line).Select(square => masses[square])], HopTime));
        parentPage.Node.SetText("Lines", AppText.Common("BingoLines", prize + 1));
        ShowPrizes(prize + 1);
        yield return StoryCardRewardWindow.Show(StoryCardCard.ToBattlePrizes(Card.RewardId.ElementAtOrDefault(prize)), RewardOccasion.ItemGet);
    }

    /// <summary>
    /// Each bun starts HopInterval after the one before. The factor 4 * share * (1 - share) is 0 at
    /// both ends and 1 halfway, so a hop peaks at 22. Five buns with HopTime take 0.35 + 5 * 0.08 =
    /// 0.75, and the last is due to land at 0.67.
    /// </summary>
    private IEnumerator<Wait?> CoMakeSquaresHop(BingoCardMass[] buns, float hop)
    {
        for (var time = 0f; time < hop + (HopInterval * buns.Length); time += World.DeltaTime)
        {
            foreach (var (n, bun) in buns.Index())
            {
                var share = Math.Clamp((time - (HopInterval * n)) / hop, 0, 1);
                bun.Node.GetOrAddRect().AnchoredPosition = GetSquarePosition(bun.SquareIndex) + new Vector2(0, HopHeight * 4 * share * (1 - share));
            }
            yield return null;
        }
        // A long frame can end the loop in mid-hop.
        foreach (var bun in buns) bun.Node.GetOrAddRect().AnchoredPosition = GetSquarePosition(bun.SquareIndex);
    }

    /// <summary>
    /// Stretches a strip from the line's first square to its last, 20 longer than their distance,
    /// and turns it to match. For a top row from (-225, 228) to (155, 228), the middle is (-35,
    /// 228), the width 400 and the angle 0.
    /// </summary>
    private Node AddFullLineStrip(int line)
    {
        var squares = BingoCardLayout.GetLineSquares(line);
        var (from, to) = (GetSquarePosition(squares[0]), GetSquarePosition(squares[^1]));
        var strip = strips[line] = ResourceManager.LoadAsset<Template>("BingoStrip")!.Instantiate(StripParent);
        var rect = strip.GetOrAddRect();
        rect.AnchoredPosition = (from + to) / 2;
        rect.Size = rect.Size with { X = Vector2.Distance(from, to) + 20 };
        strip.LocalAngles = new Vector3(0, 0, MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI);
        return strip;
    }

    /// <summary>Updates the marks at the ends of rows and columns: stars for full ones, and notices for rows that are nearly full.</summary>
    private void ShowLineEnds()
    {
        for (var line = 0; line < 2 * BingoCardLayout.Side; line++)
        {
            var isFull = strips[line] is not null;
            // Also true if no square is missing: a row keeps its notice from the baking of its
            // last bun until its strip is added.
            var isNearly = BingoCardLayout.GetLineSquares(line).Count(square => !fulfilledSquareFlags[square]) <= 1;
            Node.ShowPart($"End{line}/Star", isFull);
            Node.ShowPartIfPresent($"End{line}/Nearly", isNearly && !isFull);
            Node.ShowPart($"End{line}/Peg", !isFull && (!isNearly || line >= BingoCardLayout.Side));
        }
    }

    /// <summary>Shows which prizes are paid. The n-th full line pays the n-th prize, whichever line it is.</summary>
    private void ShowPrizes(int paid)
    {
        // With 2 paid, places 0 and 1 show the confirm icon, and place 2 is lit as the next to
        // win.
        foreach (var (n, place) in (PrizeParent?.Children ?? []).Index())
        {
            var isPaid = n < paid;
            place.SetPicture("Icon", isPaid ? "icon_confirm"
                : CardPrizeFinder.FindRewardsByIds(Card.RewardId.ElementAtOrDefault(n)).FirstOrDefault() is { } reward
                    ? RewardIconFinder.GetIconName(reward)
                : null);
            place.ShowPart("Light", n == paid);
        }
    }
}
