/*
 * Walks the client to each question in a table and compares what the server tells about the player
 * before and after the answer. Each row runs three times, with a refusal, the back key and the
 * agreement, in that order, so the refusals meet a state that this row hasn't yet paid from. Open
 * reaches the page, Press follows the way, and AskServer takes the two snapshots. One server and
 * one player serve all rows, so what an agreement changes stays for the rows after it.
 */
using Rokkaku.Content;
using Rokkaku.Game.Client;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Game.Mansion3d;
using Rokkaku.GameServer.Players;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.State;

namespace Rokkaku.Walk.Tests;

/// <summary>Questions after which something changes on the server only if the player agrees.</summary>
public sealed class QuestionTests : IDisposable
{
    private const ulong Hinoko = 10010000;
    /// <summary>
    /// Press treats Room and Footer as special cases and doesn't look them up as buttons. Yes and
    /// No are the button names in a CommonDialog; other windows name theirs differently.
    /// </summary>
    private const string Room = "101", Footer = nameof(HomeScene.ButtonId.BattleOk), Yes = "Main", No = "Calm";

    /// <summary>A page, the buttons that lead from there to the question, and the one that agrees.</summary>
    private static readonly (PageId Page, string[] Way, string Agree)[] Questions =
    [
        (PageId.Mansion, ["HeartPlus"], "Buy"),
        (PageId.Mansion, [Room, Footer, "GiftCell", Footer], "Ok"),
        (PageId.FurnitureShop, ["ShopWare"], "Ok"),
        (PageId.PremiumShop, ["ShelfCell", Footer], "Ok"),
        (PageId.CharacterGacha, ["One"], "Ok"),
        (PageId.ShopMenu, ["Points", "Open", "GoodsCard"], "Trade"),
        (PageId.ShopMenu, ["Diamonds", "DiamondCard", Yes], "Ok"),
        (PageId.DeckSelect, ["Unlock"], "Spend"),
        (PageId.CharacterCatalog, ["0", Footer, "More", "Spend"], Yes),
        (PageId.CharacterCatalog, ["1", Footer], "Spend"),
        (PageId.CharacterCatalog, ["1", "LevelUp", "More", "Spend"], Yes),
        (PageId.CharacterCatalog, ["1", "SkillUp", "More", "Spend"], Yes),
        (PageId.Explore, ["Action", "Action", "AutoSetButton", Footer], Yes),
        (PageId.Explore, ["Recall"], Yes),
        (PageId.Rooftop, ["Party"], "Ok"),
        (PageId.Rooftop, ["Reinvite", "Photo50010000", "OK"], Yes),
        (PageId.Rooftop, ["Cancel"], "Ok"),
    ];

    private readonly TestServer server = new(isRealGame: true) { PrepareNewPlayer = Settle };
    private readonly GameClient game;

    public QuestionTests()
    {
        game = GameClient.StartAsKnownPlayer(server);
        game.WaitForHouse();
        game.Frame = 0.1f;
    }

    private static ModalWindow? Window => GameClient.FindWindow<ModalWindow>();

    /// <summary>
    /// A press goes to the open window, and reaches the home scene only when there is none.
    /// </summary>
    private static Component Front => Window ?? (Component)HomeScene.Instance!;

    /// <summary>Whether the window or page in front accepts presses.</summary>
    private static bool IsCalm => InputManager.AcceptsClicks
        && (Window is { } window ? window is { IsReady: true, HasBlockingRoutine: false } : HomeScene.Instance!.Buttons.AcceptsPresses);

    public void Dispose() => server.Dispose();

    /// <summary>After いいえ or the back key everything must be as before.</summary>
    [Fact]
    public void OnlyWhoeverAgreesPays()
    {
        foreach (var (page, way, agree) in Questions)
            foreach (var answer in (string?[])["No", null, agree])
            {
                Open(page);
                foreach (var button in way)
                {
                    // The press is part of the condition: it is tried only when all is calm, and
                    // again until the button is found. After the first success the wait ends, so
                    // nothing is pressed twice.
                    game.WaitUntil(() => IsCalm && Press(button), button);
                    game.World.Step(2, Screens.Frame);
                }

                game.WaitUntil(static () => IsCalm && Window is not null, "the question");
                // Taken only once the question is open, so changes made on the way to it don't
                // count.
                var owned = AskServer();
                if (answer is null) Screens.PressBack(game.World);
                else Assert.True(Press(answer == "No" && Window is CommonDialog ? No : answer));
                // Opening another page waits until everything that the answer has begun is over.
                Open(PageId.Other);
                // This compares from left to right: whether the texts are equal must match whether
                // the answer was a refusal. For "No" or null the right side is true and the texts
                // must be equal; for the agreement it is false and they must differ.
                Assert.True(owned == AskServer() == (answer != agree), $"{page} {string.Join(' ', way)}: {answer ?? "the back key"}");
            }
    }

    /// <summary>Gives the player enough to pay for everything, and marks all help windows as seen.</summary>
    private static void Settle(PlayerRows rows, MasterDatabase master)
    {
        TestServer.SkipLessons(rows, master);
        // The stamina of 0 is set after Give, so it overrides whatever Give stores there. The
        // tutorial mask has one bit for each id: three ids would give (1 << 3) - 1 = 7.
        RichPlayer.Give(rows, master);
        (rows.Player.stamina, rows.Player.tutorial_spot) = (0, (1ul << Enum.GetValues<SpotTutorial.Id>().Length) - 1);
        rows.FurnitureItems.RemoveAll(static _ => true);
        rows.PremiumFurnitureItems.RemoveAll(static _ => true);
        rows.Explores.RemoveAll(static _ => true);
        foreach (var orb in rows.Orbs.All) orb.orb_count = 20;
        rows.Units.FindToChange(static row => row.unit_id == Hinoko)!.second_rank = 3;
    }

    /// <summary>
    /// The condition is polled, and each round does what it can: close a window, wait for blocking
    /// routines, then ask for the page. A page that is already current isn't opened anew, so the
    /// test goes to PageId.Other between two answers.
    /// </summary>
    private void Open(PageId page) => game.WaitUntil(() =>
    {
        if (Window is { HasBlockingRoutine: false } window) window.Close();
        if (Window is not null || game.World.FindAll<EngineBehaviour>().Exists(static part => part.HasBlockingRoutine)) return false;
        var home = HomeScene.Instance!;
        if (home.Pages.Current is not { IsBusy: false, AllowsDiamondPurchase: true }) return false;
        if (home.Pages.CurrentId != page) home.Pages.RegisterNextPage(page);
        return home.Pages.CurrentId == page && home.Buttons.AcceptsPresses;
    }, $"{page}");

    private static bool Press(string button)
    {
        if (button == Footer) HomeScene.Instance!.Buttons.OnClicked(HomeScene.ButtonId.BattleOk);
        else if (button == Room) ((Mansion)HomeScene.Instance!.Pages.Current!).Zoom(MansionScene.Instance!.FindRoom(101));
        else return Screens.Press(Front, button);
        return true;
    }

    private string AskServer() => RecordSerializer.WriteText<object>(game.Send(WebApiManager.Post(new ApiPlayer())).Response);
}
