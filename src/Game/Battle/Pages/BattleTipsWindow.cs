/*
 * Requests the pair ranking for the plan's card and mission and shows it once the reply is in.
 * Plan must be set before the window opens, because OnOpening reads the enemy from it and starts
 * CoLoadRanking, which builds the request from it. FillPairRow fills both the separate first row
 * and the rows of the list.
 */
using System.Globalization;
using Rokkaku.Game.Characters;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Battle.Pages;

/// <summary>
/// Shows the pairs of characters that have won this battle most often. The villain watches: sad about the pairs, or proud if there are none.
/// </summary>
public sealed class BattleTipsWindow : ModalWindow
{
    /// <summary>The error code for a ranking that isn't ready yet.</summary>
    private const int RankingNotReadyError = 2;

    public CharaController? VillainFigure;

    /// <summary>The row of the first pair. It shows animated figures; the other rows show faces.</summary>
    public Node? FirstPairRowNode;

    private RowList<UnitRankingList>? pairRows;

    public BattlePlan Plan { get; set; } = new();

    protected override void OnOpening()
    {
        pairRows = new RowList<UnitRankingList>(Node.FindDeep("List"), "TeamRow", FillPairRow);
        Node.SetText("Sheet/Ribbon", AppText.Common("StageClearedTeamTiltle"));
        VillainFigure?.Show(Plan.Enemy.VisualId1);
        // Stays hidden until the reply shows that there is a pair to put in it.
        FirstPairRowNode?.SetActive(false);
        StartRoutine(CoLoadRanking());
    }

    private static void FillPairRow(Node row, UnitRankingList team)
    {
        row.SetText("Rank", team.ranking.ToString(CultureInfo.InvariantCulture));
        foreach (var (half, id) in ((string, ulong)[])[("Left", team.unit_id1), ("Right", team.unit_id2)])
        {
            // Skips just this half if its node or its character is missing; the other half is
            // still filled.
            if (row.FindByPath(half) is not { } place || ResourceManager.CharacterDatabase.GetUnitData(id) is not { } unit) continue;
            place.SetPicture("Paper", "member_" + unit.UnitPanelColorType.ToString().ToLowerInvariant());
            place.SetPicture("Face", ResourceManager.CharacterDatabase.GetUnitName(id) + "_medal");
            place.SetText("Name", unit.CharacterName);
            place.SetText("Version", unit.Name);
            place.GetInChildren<CharaController>(true)?.Show(id);
        }
    }

    private IEnumerator<Wait?> CoLoadRanking()
    {
        var call = WebApiManager.Post(new ApiPuzzleUnitRanking { story_card_id = Plan.Card?.Id ?? 0, mission_id = Plan.CardStep?.MissionId ?? 0 });
        yield return Wait.Until(() => call.IsDone);
        // A ranking that isn't ready keeps the window open and is treated below as an empty one.
        if (call.StatusCode != WebApiStatus.OK && call.ErrorCode != RankingNotReadyError) Close();
        var teams = call.StatusCode == WebApiStatus.OK ? (call.Response.unit_ranking_list ?? []).OrderBy(static team => team.ranking).ToArray() : [];
        Node.ShowPart("Empty", teams.Length == 0);
        // The first pair has its own row, so the list needs at least two: of three pairs, it shows
        // the second and third.
        Node.ShowPart("List", teams.Length > 1);
        Node.SetText("Empty", AppText.Common("StageClearedTeamDataProcessing"));
        VillainFigure?.Mood = teams.Length == 0 ? "proud" : "sad";
        FirstPairRowNode?.SetActive(teams.Length > 0);
        if (teams.Length == 0) yield break;
        FillPairRow(FirstPairRowNode!, teams[0]);
        foreach (var figure in FirstPairRowNode!.GetAllInChildren<CharaController>()) figure.PlayMotion(ECharaMotion.Happy);
        pairRows!.Show(teams[1..]);
    }
}
