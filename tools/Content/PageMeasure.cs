using System.Diagnostics;
using System.Globalization;
using Rokkaku.Game.Framework;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Home;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Content;

/// <summary>Measures how long a player waits for pages of the house, the first time and later.</summary>
internal static class PageMeasure
{
    private const double Frame = 1 / 60.0;

    private static readonly PageId[] Pages =
    [
        PageId.StoryCard, PageId.DeckSelect, PageId.CharacterCatalog, PageId.CharacterGacha, PageId.ShopMenu,
        PageId.TreasureBox, PageId.Explore, PageId.FriendList, PageId.PhotoMenu, PageId.Other,
    ];

    public static void Take(GameLoop loop)
    {
        foreach (var page in Pages)
        {
            var (first, home, again) = (Go(loop, page), Go(loop, PageId.Mansion), Go(loop, page));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{page}: {first:0.00} s the first time, {again:0.00} s again (at most 0.3), {home:0.00} s back home"));
            Go(loop, PageId.Mansion);
        }
    }

    /// <summary>Opens a page, and returns the seconds until it is there and the fade ends.</summary>
    private static double Go(GameLoop loop, PageId page)
    {
        while (HomeScene.Instance is not { Pages.Current.HasSelectedNextPage: false }
            || TransitionCtl.Instance is { IsIn: true } || loop.World.Find<ModalWindow>() is not null)
        {
            loop.World.Find<ModalWindow>()?.Close();
            Step(loop);
        }
        HomeScene.Instance!.Pages.RegisterNextPage(page);
        var time = 0.0;
        while (HomeScene.Instance.Pages.CurrentId != page || TransitionCtl.Instance is not { IsIn: true }) time += Step(loop);
        return time;
    }

    // Runs a frame, and waits until its time is over: the server doesn't answer any faster.
    private static double Step(GameLoop loop)
    {
        var start = Stopwatch.GetTimestamp();
        loop.World.Step((float)Frame);
        loop.World.Input.NextFrame(loop.World.RealTime);
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Frame) Thread.Yield();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
