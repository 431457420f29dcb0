namespace Rokkaku.Art.Villains;

/// <summary>The face a villain makes: one of the first four by nature, the others when something happens.</summary>
public enum Temper
{
    Grumpy,
    Vain,

    /// <summary>As vain, but the game puts in the pupils, which follow somebody.</summary>
    Watching,
    Worry,
    Bold,
    Attack,
    Hurt,

    /// <summary>Of a grown totem.</summary>
    Scared,

    /// <summary>Under the mallet.</summary>
    Dazed,
}
