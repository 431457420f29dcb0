/*
 * Sends requests from a started client to a server of its own and checks what the client's shared
 * state holds afterwards: diamonds, badge counts, session and options. The constructor starts the
 * client and registers a new player before each test, since the tests read that state from static
 * classes. Most requests go through Ask, which posts, waits for the end and insists on an OK
 * status. Tests about refusals, broken lines and unreadable replies post by themselves and watch
 * the call, the dialogs and the failure handler. Two private request types at the end produce the
 * failures.
 */
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Rules.State;

namespace Rokkaku.Walk.Tests;

/// <summary>What the client does before and after the requests of the house, with the real server and its content.</summary>
public sealed class HomeRequestTests : IDisposable
{
    /// <summary>
    /// The draws and the meal are paid from these diamonds. The tests compare balances before and
    /// after, so the sum matters only in that it must cover the prices.
    /// </summary>
    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = static (rows, _) => rows.Player.free_dia = 1000 };
    private readonly GameClient game;

    public HomeRequestTests()
    {
        game = new GameClient(server);
        game.Start();
        game.Register("ろく");
    }

    public void Dispose() => server.Dispose();

    /// <summary>
    /// One player goes through presents, a purchase and two draws. Each reply must be OK, and the
    /// badge and the balance must follow from the replies alone.
    /// </summary>
    [Fact]
    public void TokensGoAlongAndPresentsAreCounted()
    {
        Assert.True(AppClient.AppSettings.UnclaimedRewardCounts.PresentBoxCount > 0);
        var presents = Ask(new ApiBoxList()).u_box!;
        // Takes all presents that the list has named, so the badge must fall to exactly zero.
        Ask(new ApiBoxGet { box_no_list = [.. presents.Select(present => present.box_no)] });
        Assert.Equal(0, AppClient.AppSettings.UnclaimedRewardCounts.PresentBoxCount);
        Assert.True(AppClient.AppSettings.BeginnersGuide.IsStepMarked(SpotTutorial.Id.BeginnersGuidePresentBox));

        Ask(new ApiPlayerBirthday { birthday = "19900401" });
        Ask(new ApiProductPurchase { product_id = 5, receipt = "receipt-1" });
        var premium = FindPremium();
        // The balance is read anew in each turn, so the second draw must take its price from what
        // the first has left.
        for (var draw = 0; draw < 2; draw++)
        {
            var diamonds = ResourceManager.PlayerData.TotalDiamonds;
            Assert.Single(Ask(ApiGasha.CreateRequest(premium, new GachaKindInfo { kind = GachaKind.Dia })).unit_get_info!);
            Assert.Equal(diamonds - premium.Dia, ResourceManager.PlayerData.TotalDiamonds);
        }
    }

    /// <summary>The badge of the expeditions must count neither those that are still away nor those whose rewards the player has taken.</summary>
    [Fact]
    public void OnlyExpeditionsThatAreBackAreCounted()
    {
        // The expedition has just left, so the first count must be zero although the list contains
        // it.
        Ask(new ApiExploreStart { explore_id = 1, explore_num = 1, unit_id1 = PlayerState.DefaultUnit.Leader });
        Assert.Equal(0, Count());
        // Moves the server's clock; the expedition must take no longer than this hour, because the
        // next count expects it back.
        server.Clock.Time += TimeSpan.FromHours(1);
        Assert.Equal(1, Count());
        Ask(new ApiExploreResult { explore_num = 1 });
        // Reads the number without loading the list again, so the reply about the result must have
        // lowered it.
        Assert.Equal(0, WebApiManager.Session.ExploreCount);

        int Count()
        {
            Ask(new ApiExploreList());
            return WebApiManager.Session.ExploreCount;
        }
    }

    /// <summary>The connection breaks after the server has opened the parcel, and the client repeats the request.</summary>
    [Fact]
    public void ARepeatedRequestIsPaidOnce()
    {
        var (premium, diamonds) = (FindPremium(), ResourceManager.PlayerData.TotalDiamonds);
        using var line = new BreakingProxy(server.Address);
        WebApiManager.BaseURL = line.Address;
        var draw = WebApiManager.Post(ApiGasha.CreateRequest(premium, new GachaKindInfo { kind = GachaKind.Dia }));
        game.WaitUntil(static () => GameClient.FindWindow<CommonDialog>() is not null, "word of the bad line");
        // The address is restored while the dialog is still open, so that the repeat, which
        // follows the dialog's closing, goes straight to the server.
        WebApiManager.BaseURL = server.Address;
        game.WaitUntil(() =>
        {
            GameClient.FindWindow<CommonDialog>()?.Close();
            return draw.IsDone;
        }, "the answer");
        // One unit and one price, although the request was sent again. A second draw on the server
        // would show in the balance.
        Assert.Single(draw.Response.unit_get_info!);
        Assert.Equal(diamonds - premium.Dia, ResourceManager.PlayerData.TotalDiamonds);
    }

    /// <summary>The first reply can't be read, and one field of the later replies can't be taken in.</summary>
    [Fact]
    public void AReplyThatCantBeTakenInIsPaidOnce()
    {
        var (failures, diamonds) = (new List<Exception>(), ResourceManager.PlayerData.TotalDiamonds);
        game.World.FailureHandler = (failure, _) => failures.Add(failure);
        var meal = WebApiManager.Post(new Meal());
        game.Answer(0);
        Assert.Equal(WebApiStatus.OK, game.Send(meal).StatusCode);
        // The order counts: NewResponse throws first, then the casts fail. The call ends with OK
        // in spite of all three.
        Assert.Equal([typeof(NotImplementedException), typeof(InvalidCastException), typeof(InvalidCastException)],
            failures.Select(static failure => failure.GetType()));
        // The balance is right although u_badge couldn't be taken in, so one bad field mustn't
        // hold up u_player.
        Assert.Equal(diamonds - ResourceManager.Master.GlobalSettings.StaminaRecoveryPrice, ResourceManager.PlayerData.TotalDiamonds);
    }

    [Fact]
    public void ARequestThatFailsInsideTheGameIsDone()
    {
        game.World.FailureHandler = static (_, _) => { };
        Assert.Equal(0, (int)game.Send(WebApiManager.Post(new Unwritable())).StatusCode);
    }

    /// <summary>
    /// The session keeps the finished call and hands out the same object until a follower is
    /// removed; then it must ask again.
    /// </summary>
    [Fact]
    public void FollowersAreAskedForOnceUntilOneIsSentAway()
    {
        Ask(new ApiFriendFollow { public_id = 10000001 });
        var first = game.Send(WebApiManager.Session.RequestFollowers());
        Assert.Contains(10000001, first.Response.follower_ids!);
        Assert.Same(first, WebApiManager.Session.RequestFollowers());
        Ask(new ApiFriendUnfollower { public_id = 10000001 });
        Assert.DoesNotContain(10000001, game.Send(WebApiManager.Session.RequestFollowers()).Response.follower_ids!);
    }

    [Fact]
    public void ARefusedTakeOverLeavesTheAccountAsItWas()
    {
        var id = WebApiManager.Session.PublicId;
        var execute = WebApiManager.Post(new ApiTransferExecute { public_id = 10000001, transfer_code = "guess" });
        // The call isn't finished until the dialog about the refusal has been answered.
        game.Answer(0);
        Assert.Equal(WebApiStatus.TransferCodeException, game.Send(execute).StatusCode);
        Assert.Equal((id, id), (WebApiManager.Session.PublicId, AppClient.AppOptions.PublicId));
    }

    /// <summary>The player is logged out before the server's refusal arrives, as after an error that leads to the title.</summary>
    [Fact]
    public void ATakeOverThatFailsLeavesTheOptionsAsTheyWere()
    {
        AppClient.AppOptions.Volume = [0, 0, 0];
        WebApiManager.Post(new ApiTransferExecute { public_id = 10000001, transfer_code = "guess" });
        // No frame passes between the request and the logout, so the request is still under way
        // when the session ends.
        WebApiManager.Logout();
        game.EnterGame();
        Assert.Equal([0, 0, 0], AppClient.AppOptions.Volume!);
    }

    /// <summary>
    /// The call is done with status 0 as soon as Post returns, without a frame or a reply.
    /// </summary>
    [Fact]
    public void ARequestWithoutItsTextIsNotSent() => Assert.True(WebApiManager.Post(new ApiPlayerGreetings()) is { IsDone: true, StatusCode: 0 });

    /// <summary>
    /// Builds a database of its own from a fresh list. First throws if the server offers no premium
    /// gacha.
    /// </summary>
    private GachaInfo FindPremium()
    {
        var database = new GachaDatabase();
        database.SetupGacha(Ask(new ApiGashaList()));
        return database.GetGachaAll().First(gacha => gacha.Type == GachaType.Premium);
    }

    /// <summary>
    /// Checks the status before handing out the response, so a refused request fails here and not
    /// in a later comparison.
    /// </summary>
    private T Ask<T>(ApiRequest<T> request)
        where T : ApiResponse, new()
    {
        var call = game.Send(WebApiManager.Post(request));
        Assert.Equal(WebApiStatus.OK, call.StatusCode);
        return call.Response;
    }

    [ApiPath("api/player/stamina.json")]
    private sealed class Meal : ApiRequest<Meal.Response>
    {
        /// <summary>
        /// Counts the calls of NewResponse, not the replies: it is already 1 before anything has
        /// arrived.
        /// </summary>
        private int replies;

        // The first object is created with the request, the second for the first reply, which can't be read.
        public override Response NewResponse() => ++replies == 2 ? throw new NotImplementedException() : new();

        public sealed class Response : ApiResponse
        {
            public U_Player u_player = new();
            /// <summary>
            /// A text where the client expects another type, which leads to the
            /// InvalidCastException.
            /// </summary>
            public string u_badge = "no badges";
        }
    }

    private sealed class Unwritable : ApiRequest<ApiResponse>
    {
        public override string Path => throw new NotImplementedException();

        /// <summary>
        /// Lets the request pass the check for missing fields, so that it gets as far as Path and
        /// fails there.
        /// </summary>
        public override bool HasRequiredFields => true;
    }
}
