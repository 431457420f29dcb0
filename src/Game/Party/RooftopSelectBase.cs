namespace Rokkaku.Game.Party;

/// <summary>A panel on which the player chooses something for the party. The choice is a preview until it is saved.</summary>
public abstract class RooftopSelectBase : EngineBehaviour
{
    public RooftopHome RooftopPage { get; private set; } = null!;

    /// <summary>Whether the player is moving, turning or scaling a sticker. Then <c>RooftopUI</c> ignores its buttons.</summary>
    public virtual bool IsHoldingItem => false;

    /// <summary>Whether the choice differs from what the server has saved.</summary>
    public abstract bool IsChanged { get; }

    public void Open(RooftopHome page)
    {
        RooftopPage = page;
        OnOpening();
    }

    /// <summary>Saves the choice on the server. If it can't be saved or the player cancels, <see cref="IsChanged"/> stays true.</summary>
    public abstract IEnumerator<Wait?> CoSave();

    /// <summary>Lets the roof show what the server has saved. Called when the player leaves the panel.</summary>
    public abstract void OnClosing();

    protected abstract void OnOpening();
}
