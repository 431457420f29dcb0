/*
 * Checks that StartBlockingRoutine frees a button again after each of three endings: the routine
 * finishes, throws, or is cut short because its node is switched off. Clerk counts the requests
 * that really began, so an ignored press leaves Asked unchanged.
 */
using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Tests.Framework;

public class BusyButtonTests
{
    private readonly World world = Screens.Open();

    /// <summary>While a button's request runs, further presses are ignored. They count again however the request ends.</summary>
    [Fact]
    public void ASecondPressIsHeardOnceTheFirstIsOver()
    {
        // Takes the exception that Clerk throws on purpose, so that it doesn't end the test.
        world.FailureHandler = (_, _) => { };
        var clerk = new Node("Ask").Add<Clerk>();
        void Press(int asked)
        {
            Screens.Press(clerk, "Ask");
            Assert.Equal(asked, clerk.Asked);
        }
        Press(1);
        Press(1);
        clerk.HasAnswer = true;
        world.Step(Screens.Frame);
        Press(2);
        clerk.Fails = true;
        world.Step(Screens.Frame);
        (clerk.HasAnswer, clerk.Fails) = (false, false);
        Press(3);
        // HasAnswer is false again, so the third request would wait forever; only switching the
        // node off can end it.
        clerk.Node.SetActive(false);
        clerk.Node.SetActive(true);
        Press(4);
    }

    private sealed class Clerk : EngineBehaviour
    {
        public int Asked { get; private set; }

        public bool HasAnswer { get; set; }

        public bool Fails { get; set; }

        protected override void OnCreated() => BindButton(Node, () => StartBlockingRoutine(CoAsk()));

        private IEnumerator<Wait?> CoAsk()
        {
            Asked++;
            yield return null;
            while (!HasAnswer) yield return null;
            if (Fails) throw new InvalidOperationException("The card is gone");
        }
    }
}
