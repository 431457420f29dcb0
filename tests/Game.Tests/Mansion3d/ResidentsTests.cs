/*
 * Runs the residents of a room frame by frame and watches how they wait, walk and act, and how
 * they are exchanged on strings. The constructor builds an owner and a guest out of bare nodes.
 * Show places people at once, while StartReplacingCharacters needs frames to take effect, so the
 * tests step the world before they look at the result.
 */
using System.Numerics;
using Rokkaku.Game.Characters;
using Rokkaku.Game.Mansion3d;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Tests.Mansion3d;

public class ResidentsTests
{
    private const ulong Hinoko = 10010000, Don = 10020000;
    /// <summary>
    /// The walk time is given to the characters in Make, and the distance becomes the end of the
    /// owner's way. Both are checked against what is observed.
    /// </summary>
    private const float WalkTime = 1.2f, Far = 80;

    private readonly World world = Screens.Open();
    private readonly RoomResidents residents;

    public ResidentsTests()
    {
        residents = new Node("Residents").Add(new RoomResidents { Owner = Make("Owner"), Guest = Make("Guest") });
        residents.Owner!.WalkEndOffset = new Vector3(Far, 0, 0);
    }

    [Fact]
    public void AResidentAloneWalksWaitsAndActs()
    {
        residents.Show(Hinoko, 0);
        // Each entry of seen is a state that has ended, with its length and the place where it
        // ended. The state still running at the end is not recorded.
        var (owner, seen, since, last) = (residents.Owner!, new List<(Character.State State, float Seconds, float X)>(), 0f, Character.State.Wait);
        for (var frame = 0; frame < 60 * 120; frame++)
        {
            world.Step(Screens.Frame);
            since += Screens.Frame;
            // Time is added up while the state stays the same. At a change the old state is stored
            // and the count starts again from 0.
            if (owner.state == last) continue;
            seen.Add((last, since, owner.Node.LocalPosition.X));
            (last, since) = (owner.state, 0);
        }

        Assert.All(seen.Where(static step => step.State == Character.State.Walk), step => Assert.Equal(WalkTime, step.Seconds, 0.05f));
        // Each walk ends at the starting place or at the other end of the way.
        Assert.Equal([0, Far], seen.Where(static step => step.State == Character.State.Walk).Select(static step => step.X).Distinct().Order());
        // The length of an action varies, so a range is checked instead of one value.
        Assert.All(seen.Where(static step => step.State == Character.State.Action), step => Assert.InRange(step.Seconds, 2, 3.1f));
        // The first entry, which began with Show, is left out. Time is counted in whole frames, so
        // a wait may seem up to two frames shorter than half a second.
        Assert.All(seen.Skip(1).Where(static step => step.State == Character.State.Wait),
            step => Assert.True(step.Seconds >= 0.5f - (2 * Screens.Frame)));
        // Without this, the check of the actions above would also pass if there had been none.
        Assert.Contains(seen, static step => step.State == Character.State.Action);
    }

    [Fact]
    public void WhoeverHasAGuestStaysWithThem()
    {
        residents.Show(Hinoko, Don);
        for (var frame = 0; frame < 60 * 60; frame++)
        {
            world.Step(Screens.Frame);
            // With a guest present the owner must neither change state nor move in any of the 3600
            // frames.
            Assert.Equal((Character.State.Wait, 0f), (residents.Owner!.state, residents.Owner.Node.LocalPosition.X));
        }
    }

    [Fact]
    public void WhileThePlayerLooksOnPeopleComeAndGoOnStrings()
    {
        residents.Show(Hinoko, 0);
        residents.StartReplacingCharacters(Don, Hinoko);
        world.Step(Screens.Frame);
        // One frame after the call the old owner is still there, since she has to leave before
        // another can come.
        Assert.Equal(Hinoko, residents.Owner!.Id);
        // The characters are exchanged again while the new ones still come down.
        for (var frame = 0; frame < 20; frame++) world.Step(Screens.Frame);
        residents.StartReplacingCharacters(0, Don);
        for (var frame = 0; frame < 60; frame++) world.Step(Screens.Frame);
        // The last request wins: no owner, whose node is switched off, and Don as a guest who has
        // come all the way down to height 0.
        Assert.Equal((0ul, false), (residents.Owner.Id, residents.Owner.Node.IsActive));
        Assert.Equal((Don, 0f), (residents.Guest!.Id, residents.Guest.Node.LocalPosition.Y));
    }

    /// <summary>When the house chooses its visitors again, the choice can fall on one who is there already.</summary>
    [Fact]
    public void AGuestWhoIsCalledBackAtOnceStays()
    {
        residents.Show(Hinoko, Don);
        residents.StartReplacingCharacters(Hinoko, 0);
        // Both requests come before the next frame. The second must cancel the departure, or the
        // guest would end up gone or hanging in the air.
        residents.StartReplacingCharacters(Hinoko, Don);
        for (var frame = 0; frame < 60; frame++) world.Step(Screens.Frame);
        Assert.Equal((Don, 0f), (residents.Guest!.Id, residents.Guest.HeightOnStrings));
    }

    [Fact]
    public void ResidentsGoOnWalkingWhenTheyAreShownAgain()
    {
        var owner = residents.Owner!;
        owner.Show(Hinoko);
        owner.SetWalk();
        // Switching the node off and on again must not leave her in another movement while her
        // state is still walking.
        owner.Node.SetActive(false);
        owner.Node.SetActive(true);
        Assert.Equal("walk", owner.Body!.Figure!.MovementName);
    }

    /// <summary>
    /// The figure's view and its controller sit on a child node, and the character above them
    /// reaches the controller through Body.
    /// </summary>
    private static Character Make(string name)
    {
        var node = new Node(name);
        var figure = new Node("Figure", node);
        figure.Add(new FigureView());
        return node.Add(new Character { Body = figure.Add(new CharaController()), WalkTime = WalkTime });
    }
}
