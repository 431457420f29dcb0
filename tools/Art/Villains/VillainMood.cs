namespace Rokkaku.Art.Villains;

/// <summary>The faces of villains. `Grumpy`, `Vain`, `Worry` and `Bold` are usual faces, the others appear when something happens.</summary>
public enum VillainMood
{
    Grumpy,
    Vain,

    /// <summary>Like `Vain`, but without pupils: the game adds them, so that they can follow something.</summary>
    Watching,
    Worry,
    Bold,
    Attack,
    Hurt,

    /// <summary>Afraid of a grown totem.</summary>
    Scared,

    /// <summary>Hit by the mallet.</summary>
    Dazed,
}
