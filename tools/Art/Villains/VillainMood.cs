namespace Rokkaku.Art.Villains;

/// <summary>The faces of villains. `Grumpy`, `Vain`, `Worry` and `Bold` are usual ones, those from `Attack` on are reactions.</summary>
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

    /// <summary>Afraid, during a fever.</summary>
    Scared,

    /// <summary>After the villain's defeat.</summary>
    Dazed,
}
