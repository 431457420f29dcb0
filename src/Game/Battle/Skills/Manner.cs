namespace Rokkaku.Game.Battle.Skills;

/// <summary>How the rounds of a step differ from the usual ones.</summary>
[Flags]
internal enum Manner
{
    Usual = 0,

    /// <summary>A round that finds nothing to turn takes no time.</summary>
    Skips = 1,

    /// <summary>A round that finds nothing to erase takes its time as well.</summary>
    Waits = 2,

    /// <summary>A round has landed or paid before the next one begins.</summary>
    Settles = 4,

    /// <summary>All rounds begin in the same moment.</summary>
    Rushes = 8,

    /// <summary>Pieces turn a moment sooner.</summary>
    Early = 16,

    /// <summary>All are reached at the same time, not wave by wave.</summary>
    Together = 32,

    /// <summary>They turn in the next frame.</summary>
    Suddenly = 64,

    /// <summary>Effects play on single pieces, never once over all of them.</summary>
    Singly = 128,

    /// <summary>A round that finds nothing looks some more times: the player may be matching just there.</summary>
    Insists = 256,

    /// <summary>At the same time, and without an effect that comes to them.</summary>
    Plainly = 512,
}
