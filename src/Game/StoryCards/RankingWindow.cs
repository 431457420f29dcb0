/*
 * Shows score rankings in three tabs and lets the player page between contests. CoLoad fetches the
 * rankings and calls Turn, which limits the page and calls Show to draw it. The fields rankings,
 * page and tab decide what is visible: the buttons change page or tab and draw again without a new
 * request. A tap on another player opens the profile and then loads everything again.
 */
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Audio;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Friends;
using Rokkaku.Game.MasterData;
using Rokkaku.Game.Server;
using Rokkaku.Platform.Objects;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.StoryCards;

/// <summary>Who is how loud: the present contest and the one before, among friends and in the world.</summary>
public sealed class RankingWindow : ModalWindow
{
    /// <summary>Places behind it are not counted.</summary>
    private const int LastPlace = 9999;

    private RowList<RankingList>? rows;
    /// <summary>
    /// Holds at most two entries, the present contest before the previous one. It is empty until
    /// CoLoad succeeds, and Show copes with that.
    /// </summary>
    private RankingInfo[] rankings = [];
    private int page;
    private Tab tab = Tab.World;

    private enum Tab { Follow, World, Best }

    private enum Button { Before, After }

    /// <summary>What stands for a place, also for one that nobody has.</summary>
    internal static string PlaceText(int ranking, bool hasEntered) => !hasEntered ? AppText.Common("ranking_no_entry")
        : ranking is > 0 and <= LastPlace ? AppText.Common("ranking_rank", ranking) : AppText.Common("ranking_outside");

    protected override void Enter()
    {
        rows = new RowList<RankingList>(Node.FindDeep("List"), "RankingRow", (row, player) =>
        {
            // Players in the lists count as entered. Only the player's own row can say otherwise.
            Fill(row, player, player.ranking, true);
            Bind(row, () => Meet(player.public_id));
        });
        Bind<Tab>(Node, wanted =>
        {
            tab = wanted;
            Show();
            rows.ScrollToTop();
        });
        Bind<Button>(Node, turned => Turn(turned == Button.After ? 1 : -1));
        // Marks the tab that the field tab starts with, so the two must be changed together.
        Node.FindDeep(nameof(Tab.World))?.Get<ButtonBase>()?.SetSelected(true, false, false);
        // Hidden until a loaded ranking brings the player's own result.
        Node.Show("Own", false);
        StartRoutine(CoLoad());
    }

    private void Meet(long player)
    {
        if (player == WebApiManager.Session.PublicId) AnswerWith(SoundId.SE_0040_Buzzer);
        else StartRoutine(CoMeet(player));
    }

    /// <summary>Whom one follows may be others afterwards.</summary>
    private IEnumerator<Wait?> CoMeet(long player)
    {
        yield return StartRoutine(FriendProfileWindow.CoMeet(player, () => Close()));
        // The profile may have closed this window through the callback, and then there is nothing
        // left to reload.
        if (!IsClosing) StartRoutine(CoLoad());
    }

    private IEnumerator<Wait?> CoLoad()
    {
        var asked = WebApiManager.Post(new ApiScoreAttackRanking());
        yield return Wait.Until(() => asked.IsDone);
        if (asked.StatusCode != WebApiStatus.OK)
        {
            Close();
            yield break;
        }
        // Missing and inactive rankings drop out, so if only the previous contest is active, it
        // becomes page 0.
        rankings = [.. ((RankingInfo?[])[asked.Response!.ranking_info, asked.Response.prev_ranking_info]).OfType<RankingInfo>().Where(static ranking => ranking.IsActive)];
        // Keeps the page after a reload, but limits it again in case fewer rankings came back.
        Turn(0);
    }

    private void Turn(int step)
    {
        // The inner Max keeps the upper limit at 0 when there are no rankings, as Clamp throws if
        // it is below the lower one. With two rankings, a step of 1 from page 1 stays on 1.
        page = Math.Clamp(page + step, 0, Math.Max(0, rankings.Length - 1));
        Node.Show(nameof(Button.Before), page > 0);
        Node.Show(nameof(Button.After), page < rankings.Length - 1);
        Show();
    }

    private void Show()
    {
        // Null if nothing is loaded or active. The texts and lists below then fall back to empty
        // ones or to RankingNone.
        var ranking = rankings.ElementAtOrDefault(page);
        Node.SetText("Contest", ranking?.story_card_info?.Text ?? "");
        Node.SetText("Phase", ranking is null ? AppText.Common("RankingNone") : AppText.Common($"RankingPhase{(int)ranking.ranking_status}"));
        rows!.Show(tab switch
        {
            Tab.Follow => ranking?.follow_ranking_list ?? [],
            Tab.World => ranking?.around_ranking_list ?? [],
            _ => ranking?.ranking_list ?? [],
        });
        // Reads the rows just shown, so it must stay after rows.Show.
        Node.Show("Empty", rows.Items.Count == 0);
        Node.Show("Own", ranking?.player_ranking is not null);
        if (ranking?.player_ranking is { } own) ShowOwn(own, ranking);
    }

    private void ShowOwn(PlayerRanking own, RankingInfo ranking)
    {
        var player = ResourceManager.PlayerData;
        var isFollow = tab == Tab.Follow;
        // Packs the player's own data as a list entry, so that Fill can draw it like the others.
        // The tab of followed players takes its place from follow_ranking and a shared title
        // instead of the name.
        Fill(Node.FindDeep("Own")!, new RankingList
        {
            player_name = isFollow ? AppText.Common("RankingTogether") : player.Name,
            mansion_level = AppClient.AppSettings.mansionStatus.Level,
            unit_id = player.FavoriteCharaID,
            leader_unit_id = own.leader_unit_id,
            sub_unit_id = own.sub_unit_id,
            highest_score = isFollow ? ranking.TotalFollowScore + own.highest_score : own.highest_score,
        }, isFollow ? own.follow_ranking : own.ranking, own.entry_flag);
    }

    // Names are shown as they are: the label of a name reads no marks.
    private static void Fill(Node row, RankingList player, int place, bool hasEntered)
    {
        // Places 1 to 9999 appear as numbers, while 0 or 10000 gives the text for being outside.
        // Without an entry, the place isn't looked at.
        row.SetText("Place", PlaceText(place, hasEntered));
        row.SetText("Name", player.player_name);
        row.SetText("Level", AppText.Common("StoryCardLevel", player.mansion_level));
        row.SetText("Score", player.highest_score.ToString("N0", CultureInfo.InvariantCulture));
        row.SetPicture("Face", FaceOf(player.unit_id));
        row.SetPicture("Leader", FaceOf(player.leader_unit_id));
        row.SetPicture("Sub", FaceOf(player.sub_unit_id));
    }

    /// <summary>
    /// Gives null for a unit without data, such as an unset partner.
    /// </summary>
    private static string? FaceOf(ulong unit) => ResourceManager.CharacterDatabase.GetUnitData(unit)?.IconName;
}
