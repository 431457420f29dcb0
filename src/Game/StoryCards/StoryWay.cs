namespace Rokkaku.Game.StoryCards;

/// <summary>The way through a card: a road with stones, the floors of a tower, a tray full of buns.</summary>
public abstract class StoryWay : EngineBehaviour
{
    /// <summary>Shows the way as it was at a moment.</summary>
    public abstract void Setup(StoryCardCard shown, StoryCardSnapshot snapshot);

    /// <summary>The page is being dragged: nothing on it was meant.</summary>
    public virtual void CancelClick() { }

    /// <summary>Plays what has changed since then.</summary>
    public abstract IEnumerator<Wait?> CoTell(StoryCardSnapshot now);
}
