/*
 * Shows the price and the gains of a unit's next rank, and buys it. OnOpening takes the orb
 * numbers from NextRank and passes the current rank to the Show methods, which set it against rank
 * + 1. If the rank isn't possible, the price and the orange button are hidden, while ranks, tubes
 * and gains still appear. CoSpend posts the unit's ID without a further question, and on success
 * plays the cut scene before it closes with 1.
 */
using Rokkaku.Rules.Collection;
using Rokkaku.Rules.Growth;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Characters.Raising;

/// <summary>Raises a unit to its next rank, which the player pays for with this unit's orbs.</summary>
public sealed class RarityBreakWindow : RaiseWindowBase
{
    private const float MaxTubeSpacing = 68, ShelfWidth = 420, TubeWidth = 56;

    public CharaController? CharacterFigure;

    /// <summary>The parent of the tubes that hold the orbs.</summary>
    public Node? TubeParent;

    protected override void OnOpening()
    {
        base.OnOpening();
        var (idea, rank) = (new NextRank(AppClient.AppSettings, Unit), Unit.CurrentSecondRank);
        var isPossible = idea.Availability == NextRankAvailability.Possible;
        CharacterFigure?.Show(Unit.UnitId);
        Node.SetText("UnitName", AppText.Common("RarityBreakUnitName", Unit.CharacterName, Unit.Name));
        // If the rank isn't possible, the remainder is negated to give the number of missing orbs:
        // -20 left becomes 20 in the text.
        Node.SetText("Desc", isPossible
            ? AppText.Common("RarityBreakDesc", idea.OrbsNeeded, RankName(rank), RankName(rank + 1))
            : AppText.Common("RarityBreakDesc2", -idea.OrbsLeftAfterwards));
        Node.SetText("Orbs", AppText.Common("RarityBreakOrbCount", idea.OrbsOwned));
        Node.SetText("Left", AppText.Common("RarityBreakOrbCount", idea.OrbsLeftAfterwards));
        if (!isPossible) HideSpendButton();
        Node.ShowPart("Price", isPossible);
        ShowRanks(rank);
        ShowTubes(idea);
        ShowGains(rank);
    }

    protected override IEnumerator<Wait?> CoSpend()
    {
        var sent = WebApiManager.Post(new ApiUnitRank { unit_id = Unit.UnitId });
        yield return Wait.Until(() => sent.IsDone);
        if (sent.StatusCode == WebApiStatus.OK)
        {
            // Waits for the scene, which plays over this window, so the window must not close
            // earlier.
            yield return StartRoutine(UnlockCutScene.CoPlayOverWindow(this, scene => scene.Unit = Unit));
            Close(1);
        }
        else Close();
    }

    /// <summary>
    /// The rank is padded to two digits in the text key, so rank 2 looks up RarityBreakRank02. The
    /// name of the unit's rarity is filled into that text.
    /// </summary>
    private string RankName(int rank) => AppText.Common($"RarityBreakRank{rank:00}", AppText.Common(UnitGrouping.RarityTextKeyOf(Unit)));

    private void ShowRanks(int rank)
    {
        foreach (var part in (string[])["Before/Rank", "After/Rank"]) Node.SetPicture(part, $"ui_rank_{(int)Unit.Rarity}");
        foreach (var (part, broken) in ((string, int)[])[("Wish", rank + 1), ("Before", rank), ("After", rank + 1)])
            Node.FindDeep(part)?.GetInChildren<RankBreakMarks>(includeInactive: true)?.Show(Unit, broken);
    }

    /// <summary>Shows a tube for each orb that the rank costs. The tubes of missing orbs are empty.</summary>
    private void ShowTubes(NextRank idea)
    {
        // Tubes move closer together if they would outgrow the shelf: 6 orbs would get 70 each and
        // are held to 68, while 10 orbs get 42.
        var pitch = Math.Min(MaxTubeSpacing, ShelfWidth / idea.OrbsNeeded);
        var marble = ResourceManager.CharacterDatabase.GetUnitName(Unit.UnitId) + "_marble";
        Node.SetPicture("Own", marble);
        // The tubes are existing children of TubeParent and none are made here, so orbs beyond
        // their number get no tube.
        foreach (var (i, tube) in (TubeParent?.Children.ToArray() ?? []).Index())
        {
            tube.SetActive(i < idea.OrbsNeeded);
            // Centres the row on the parent: 10 tubes at a pitch of 42 reach from -189 to 189.
            tube.GetOrAddRect().AnchoredPosition = new((i - ((idea.OrbsNeeded - 1) / 2f)) * pitch, 0);
            // Tubes shrink once the pitch is below their width, so that they don't overlap. A
            // pitch of 42 gives a scale of 0.75.
            tube.LocalScale = new Vector3(new Vector2(Math.Min(1, pitch / TubeWidth)), 1);
            tube.SetPicture("Marble", i < idea.OrbsOwned ? marble : null);
        }
    }

    private void ShowGains(int rank)
    {
        ShowGain("Levels", Unit.GetHighestLevelAtRank(rank), Unit.GetHighestLevelAtRank(rank + 1));
        ShowGain("Glue", Unit.GetStickerCostAllowance(rank), Unit.GetStickerCostAllowance(rank + 1));
        // Both values use the unit's present level, so the difference comes from the rank alone.
        ShowGain("Attack", (long)Unit.GetAttackPower(Unit.variant.Level, rank), (long)Unit.GetAttackPower(Unit.variant.Level, rank + 1));
    }

    private void ShowGain(string part, long before, long after)
    {
        var gain = Node.FindDeep(part);
        gain?.SetText("Old", $"{before:N0}");
        gain?.SetText("New", $"{after:N0}");
    }
}
