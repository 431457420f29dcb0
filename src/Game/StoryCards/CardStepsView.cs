namespace Rokkaku.Game.StoryCards;

/// <summary>The way through a card: a road with stones, the floors of a tower, or a tray of buns.</summary>
public abstract class CardStepsView : EngineBehaviour
{
    /// <summary>Shows the steps of a card as they were when the snapshot was taken.</summary>
    public abstract void Setup(StoryCardCard shown, StoryCardSnapshot snapshot);

    /// <summary>Cancels a press on a step, because the player drags the page.</summary>
    public virtual void CancelClick() { }

    /// <summary>Animates what has changed since the snapshot that was shown last.</summary>
    public abstract IEnumerator<Wait?> CoShowProgress(StoryCardSnapshot now);
}
