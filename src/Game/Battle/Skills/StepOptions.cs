namespace Rokkaku.Game.Battle.Skills;

/// <summary>Options for the steps of a skill. Many steps work on several areas or pieces in turn.</summary>
[Flags]
internal enum StepOptions
{
    None = 0,

    /// <summary>The step doesn't pause after an area in which it has found no target.</summary>
    SkipsEmpty = 1,

    /// <summary>The step pauses even after an area in which it has found no piece to erase.</summary>
    WaitsWhenEmpty = 2,

    /// <summary>After each area or piece, the step waits until background work like changing pieces is done and all effects have started.</summary>
    WaitsForEffects = 4,

    /// <summary>A step that works on several areas or pieces doesn't pause between them.</summary>
    NoPause = 8,

    /// <summary>Pieces change a moment earlier than usual.</summary>
    Early = 16,

    /// <summary>Effects start on all pieces of an area at the same time, not wave by wave.</summary>
    NoWaves = 32,

    /// <summary>Pieces change in the next frame, without waiting for the effects on them.</summary>
    NextFrame = 64,

    /// <summary>Effects play on each single piece, never once over the whole area.</summary>
    EffectPerPiece = 128,

    /// <summary>If a pick finds no piece, the step picks again at once, a few times at most. This only helps if it picks at random.</summary>
    Retries = 256,

    /// <summary>No effects play on pieces before they change.</summary>
    NoEffects = 512,
}
