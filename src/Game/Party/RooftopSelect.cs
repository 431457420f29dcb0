namespace Rokkaku.Game.Party;

/// <summary>A panel on which something about the party is chosen. What is chosen counts once it is saved.</summary>
public abstract class RooftopSelect : EngineBehaviour
{
    public RooftopHome Home { get; private set; } = null!;

    /// <summary>Something is in the player's hand: no button counts.</summary>
    public virtual bool IsBusy => false;

    /// <summary>Differs from what the server knows.</summary>
    public abstract bool IsChanged { get; }

    public void Open(RooftopHome home)
    {
        Home = home;
        Enter();
    }

    /// <summary>Tells the server. Afterwards nothing is changed any more, unless it has refused.</summary>
    public abstract IEnumerator<Wait?> CoSave();

    /// <summary>The panel is about to leave: the roof shows again what the server knows.</summary>
    public abstract void Leave();

    protected abstract void Enter();
}
