using System.Text.Json.Nodes;

namespace Rokkaku.GameServer.Tests;

/// <summary>Plays the game's own content from the first day on.</summary>
public sealed class StoryTests : IDisposable
{
    private const ulong TooSmallForASecondStep = 11_000;
    private readonly TestServer server = new(isRealGame: true);
    private readonly TestClient client;
    private readonly ClientMirror mirror;
    private readonly Fighter fighter;

    public StoryTests()
    {
        client = server.Connect("install-a").Register();
        mirror = new ClientMirror(client, server.Clock);
        fighter = new Fighter(server, client, 7);
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void ANewPlayerCanWinTheWholeStoryCardByCard()
    {
        foreach (var card in mirror.Story)
        {
            foreach (var step in card.MissionIds!) fighter.Win(mirror, card, step);
            mirror.AssertEqualsSnapshot();
            var next = mirror.Story.FirstOrDefault(other => other.PrevId == card.Id);
            Assert.Equal([next?.Id ?? 0, next?.MissionIds![0].MissionId ?? 0], mirror.State.CurrentStorycard);
        }

        // The player begins with two characters, and six join on the way.
        Assert.Equal(8, mirror.State.player.Units.GetAll().Length);
        Assert.Empty(server.Log);
    }

    /// <summary>An empty battery can set the clock of a computer back by many years.</summary>
    [Fact]
    public void TheStoryIsThereWhateverTheClockSays()
    {
        server.Clock.Time = new(1980, 1, 4, 0, 0, 0, TimeSpan.Zero);
        client.Login();
        var first = mirror.Story.First();
        fighter.Win(mirror, first, first.MissionIds![0]);
        var open = mirror.State.Progress.Cards.GetCardForSelect(true, server.Clock.Time.DateTime, false);
        Assert.Contains(open, card => card.GroupId == first.GroupId);
        Assert.Empty(server.Log);
    }

    [Theory]
    [InlineData(70)]
    [InlineData(101)]
    [InlineData(201)]
    public void TheOtherStagesAreOpenFromTheFirstDay(int id)
    {
        var card = mirror.CardOf(id);
        for (var i = 0; i < (card.IsChainBattle ? 1 : 6); i++) fighter.Win(mirror, card, mirror.StepOf(card));
        if (!card.IsScoreAttack) mirror.AssertEqualsSnapshot();
        Assert.Empty(server.Log);
    }

    /// <summary>A battle that has begun in time counts until the places are final. In the next contest everything can be won again.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(61, false)]
    public void AContestCountsBattlesThatEndAfterItsLastMinute(int minutes, bool counts)
    {
        var card = mirror.CardOf(70);
        var end = DateTimeOffset.FromUnixTimeSeconds(
            card.PeriodAt(server.Clock.Time.ToUnixTimeSeconds() + UnixTime.JapanOffset).End - UnixTime.JapanOffset);
        server.Clock.Time = end;
        client.Login();
        var (first, stepsPaid) = Fight(card, TimeSpan.FromMinutes(minutes));
        Assert.Equal((!counts, counts), ((bool)first["is_over"]!, stepsPaid));
        server.Clock.Time = end.AddDays(7).AddHours(-1);
        client.Login();
        Assert.Equal(0ul, new ClientMirror(client, server.Clock).BestOf(card));
        Assert.True(Fight(card, TimeSpan.Zero).Pays);
        Assert.False(Fight(card, TimeSpan.Zero).Pays);
        Assert.Equal(TooSmallForASecondStep, new ClientMirror(client, server.Clock).BestOf(card));
    }

    /// <summary>Plays a battle, and tells whether it has paid for the first score goal, which pays more coins than the battle itself.</summary>
    private (JsonObject Reply, bool Pays) Fight(StoryCardInfo card, TimeSpan pause)
    {
        var before = (int)client.Post("api/base/player.json")["u_player"]!["coin"]!;
        Assert.Equal((200, 0), TestClient.Outcome(fighter.Start(card, card.MissionIds![0].MissionId, enemy: card.MissionIds[0].EnemyId)));
        server.Clock.Time += pause;
        var result = fighter.MakeResult(isVictory: false);
        result.score = TooSmallForASecondStep;
        result.ex_str = result.DigestOf(TestMaster.LineUp);
        var reply = fighter.End(card, result);
        Assert.Equal((200, 0), TestClient.Outcome(reply));
        return (reply, (int)reply["u_player"]!["coin"]! - before >= 500);
    }

    /// <summary>
    /// A player who replays the last step of a finished story card for its mission stays there, and doesn't move on to the next card.
    /// </summary>
    [Fact]
    public void ReplayingTheLastStepKeepsItSelected()
    {
        var (card, next) = (mirror.Story.First(), mirror.Story.ElementAt(1));
        foreach (var step in card.MissionIds!) fighter.Win(mirror, card, step);
        Assert.Equal([next.Id, next.MissionIds![0].MissionId], mirror.State.CurrentStorycard);
        fighter.Start(card, card.LastMissionId, enemy: card.MissionIds[^1].EnemyId);
        var chosen = fighter.End(card, fighter.MakeResult(isVictory: true))["u_story_card_set"]!;
        Assert.Equal((card.Id, card.LastMissionId), ((int)chosen["story_card_id"]!, (int)chosen["mission_id"]!));
    }

    /// <summary>For an evening the clock shows next week. Setting the clock ahead again and again must not pay more prizes.</summary>
    [Fact]
    public void AContestThatAWrongClockShowedAsOverStillPaysAtItsEndAndThenNeverAgain()
    {
        var card = mirror.CardOf(70);
        fighter.Win(mirror, card, card.MissionIds![0]);
        foreach (var (days, prizes) in new[] { (8, 1), (-8, 0), (8, 1), (-8, 0), (8, 0), (-8, 0), (8, 0) })
        {
            server.Clock.Time += TimeSpan.FromDays(days);
            client.Login();
            Assert.Equal(prizes, client.Post("api/base/interval.json")["score_attack_ranking_info"]!.AsArray().Count);
        }
    }

    [Theory]
    [InlineData(15)]
    [InlineData(200)]
    public void AContestPaysItsPlacesOnceAndBeginsAnew(int daysAway)
    {
        var card = mirror.CardOf(70);
        fighter.Win(mirror, card, card.MissionIds![0]);
        var own = client.Post("api/scoreattack/ranking.json")["ranking_info"]!["player_ranking"]!;
        server.Clock.Time += TimeSpan.FromDays(daysAway);
        client.Login();
        var told = client.Post("api/base/interval.json")["score_attack_ranking_info"]!.AsArray().Single()!;
        Assert.Equal((int)own["ranking"]!, (int)told["ranking"]!);
        Assert.NotEmpty(client.Post("api/box/list.json")["u_box"]!.AsArray());
        Assert.Empty(client.Post("api/base/interval.json")["score_attack_ranking_info"]!.AsArray());
        var ranking = client.Post("api/scoreattack/ranking.json");
        Assert.Equal((1, false),
            ((int)ranking["ranking_info"]!["ranking_status"]!, (bool)ranking["ranking_info"]!["player_ranking"]!["entry_flag"]!));
        Assert.Equal(3, (int)ranking["prev_ranking_info"]!["ranking_status"]!);
    }
}
