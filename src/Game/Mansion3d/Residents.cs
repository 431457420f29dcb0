using Rokkaku.Game.Framework;

namespace Rokkaku.Game.Mansion3d;

/// <summary>The two in a room. Whoever is alone walks about and does things; with a guest one stays with them.</summary>
public sealed class Residents : EngineBehaviour
{
    /// <summary>How often a second somebody has an idea.</summary>
    private const float Ideas = 0.6f, RestAfterWalk = 0.5f;

    public Character? Owner, Guest;

    private float wait;
    private bool wasIdle = true;

    /// <summary>They talk to us and have no time for anything else.</summary>
    public bool IsCutIn { get; set; }

    public void Show(ulong owner, ulong guest)
    {
        if (Owner?.Id != owner || Guest?.Id != guest) Owner?.Reset();
        Owner?.Show(owner);
        Guest?.Show(guest);
    }

    protected override void Update()
    {
        if (Owner is not { Id: not 0 }) return;
        if (Owner.IsWait && !wasIdle) wait = RestAfterWalk + (Owner.IsAtHome ? World.Random.NextSingle() : 0);
        wasIdle = Owner.IsWait;
        wait = Math.Max(0, wait - World.DeltaTime);
        if (!Owner.IsWait || IsCutIn || wait > 0 || Guest is { Id: not 0 }) return;
        var idea = World.Random.NextSingle() / World.DeltaTime;
        if (idea < Ideas) Owner.SetWalk();
        else if (idea < 2 * Ideas && Owner.IsAtHome) Owner.SetAction();
    }
}
