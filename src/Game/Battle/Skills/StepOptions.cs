namespace Rokkaku.Game.Battle.Skills;

/// <summary>Options for the steps of a skill: how their rounds differ from the usual ones.</summary>
[Flags]
internal enum StepOptions
{
    Usual = 0,

    /// <summary>A round that finds no piece to change takes no time.</summary>
    Skips = 1,

    /// <summary>A round that finds no piece to erase takes as long as the others.</summary>
    Waits = 2,

    /// <summary>Each round waits until the last one is finished, with its effects, changes and damage.</summary>
    Settles = 4,

    /// <summary>There is no pause between the rounds.</summary>
    Rushes = 8,

    /// <summary>Pieces change a moment earlier than usual.</summary>
    Early = 16,

    /// <summary>All pieces of an area are reached at the same time, not wave by wave.</summary>
    Together = 32,

    /// <summary>Pieces change in the next frame, without waiting for the effects on them.</summary>
    Suddenly = 64,

    /// <summary>Effects play on each single piece, never once over the whole area.</summary>
    Singly = 128,

    /// <summary>A round that finds no piece retries a few times, since the player may be matching pieces in the area that it has picked.</summary>
    Retries = 256,

    /// <summary>Pieces change at the same time, and no effects play on them before.</summary>
    Plainly = 512,
}
