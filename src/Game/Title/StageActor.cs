using Rokkaku.Platform.Figures;

namespace Rokkaku.Game.Title;

/// <summary>A character of the title or the opening, who can walk in, and can make gestures now and then.</summary>
public sealed class StageActor : Component
{
    private const float HalfTurnDegrees = 180;

    public FigureView? Figure;

    /// <summary>How far to the right of its place the character begins to walk; negative for the left. At 0 it is there from the start.</summary>
    public float StartOffset;

    /// <summary>The seconds until the character walks in, and those that the walk takes.</summary>
    public float Delay, WalkSeconds = 0.9f;

    /// <summary>The least number of seconds between two gestures. There can be up to three times as many.</summary>
    public float MinPause = 3;

    /// <summary>The names of the motions from which each gesture is chosen at random.</summary>
    public string[] Gestures = [];

    protected override void OnStarted()
    {
        if (Figure is not null) StartRoutine(CoAct(Figure));
    }

    private IEnumerator<Wait?> CoAct(FigureView figure)
    {
        if (StartOffset != 0) yield return StartRoutine(CoWalkIn(figure));
        while (Gestures.Length > 0)
        {
            figure.Play(Gestures[World.Random.Next(Gestures.Length)], 0);
            yield return Wait.Until(() => figure.NormalizedTime >= 1);
            figure.Play("wait");
            yield return Wait.Seconds(MinPause * (1 + 2 * World.Random.NextSingle()));
        }
    }

    private IEnumerator<Wait?> CoWalkIn(FigureView figure)
    {
        var place = Node.LocalPosition;
        Node.LocalPosition = place with { X = place.X + StartOffset };
        yield return Wait.Seconds(Delay);
        figure.Play("walk");
        // Characters that walk in look to the right by default. One that comes from the right is turned round while it walks.
        var turn = figure.Node.LocalAngles;
        if (StartOffset > 0) figure.Node.LocalAngles = turn with { Y = turn.Y - HalfTurnDegrees };
        for (var time = 0f; time < WalkSeconds; time += World.DeltaTime)
        {
            Node.LocalPosition = place with { X = place.X + StartOffset * (1 - time / WalkSeconds) };
            yield return null;
        }
        Node.LocalPosition = place;
        figure.Node.LocalAngles = turn;
        figure.Play("wait");
    }
}
