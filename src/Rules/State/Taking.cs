namespace Rokkaku.Rules.State;

/// <summary>How <see cref="PlayerState.Take"/> understands a reply.</summary>
[Flags]
public enum Taking
{
    /// <summary>Its rows change and add to what is there.</summary>
    Update = 0,

    /// <summary>Its lists are complete: what they lack is gone.</summary>
    Whole = 1,

    /// <summary>The coins stay, because whoever asked shows and adds the gain itself.</summary>
    KeepCoins = 2,

    /// <summary>Level and rooms of the mansion follow, too. Elsewhere their screens add what was gained themselves.</summary>
    Mansion = 4,
}
