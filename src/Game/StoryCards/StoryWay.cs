namespace Rokkaku.Game.StoryCards;

/// <summary>The way through a card: a road with stones, the floors of a tower, or a tray of buns.</summary>
public abstract class StoryWay : EngineBehaviour
{
    /// <summary>Shows the way as it was when the snapshot was taken.</summary>
    public abstract void Setup(StoryCardCard shown, StoryCardSnapshot snapshot);

    /// <summary>Cancels a press on the way, because the player drags the page.</summary>
    public virtual void CancelClick() { }

    /// <summary>Plays what has changed between the last snapshot shown and this one.</summary>
    public abstract IEnumerator<Wait?> CoTell(StoryCardSnapshot now);
}
