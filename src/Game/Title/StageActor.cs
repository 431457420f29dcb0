using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Title;

/// <summary>Somebody on a stage or in a room: walks in, and now and then does something while waiting.</summary>
public sealed class StageActor : Component
{
    private const float Looks = 180;

    public FigureView? Figure;

    /// <summary>How far from their place they come in; 0 stands there from the start.</summary>
    public float From;

    /// <summary>Seconds until they come, and for the way.</summary>
    public float Delay, Way = 0.9f;

    /// <summary>Seconds between their gestures, at least; up to three times as many.</summary>
    public float Rest = 3;

    /// <summary>What they do on arriving, and again later.</summary>
    public string[] Gestures = [];

    protected override void Started()
    {
        if (Figure is not null) StartRoutine(CoAct(Figure));
    }

    private IEnumerator<Wait?> CoAct(FigureView figure)
    {
        if (From != 0) yield return StartRoutine(CoWalkIn(figure));
        while (Gestures.Length > 0)
        {
            figure.Play(Gestures[World.Random.Next(Gestures.Length)], 0);
            yield return Wait.Until(() => figure.NormalizedTime >= 1);
            figure.Play("wait");
            yield return Wait.Seconds(Rest * (1 + 2 * World.Random.NextSingle()));
        }
    }

    private IEnumerator<Wait?> CoWalkIn(FigureView figure)
    {
        var place = Node.LocalPosition;
        Node.LocalPosition = place with { X = place.X + From };
        yield return Wait.Seconds(Delay);
        figure.Play("walk");
        // Drawings look right; who comes from there turns round on arriving.
        var turn = figure.Node.LocalAngles;
        if (From > 0) figure.Node.LocalAngles = turn with { Y = turn.Y - Looks };
        for (var time = 0f; time < Way; time += World.DeltaTime)
        {
            Node.LocalPosition = place with { X = place.X + From * (1 - time / Way) };
            yield return null;
        }
        Node.LocalPosition = place;
        figure.Node.LocalAngles = turn;
        figure.Play("wait");
    }
}
