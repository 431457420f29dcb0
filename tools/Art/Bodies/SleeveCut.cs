namespace Rokkaku.Art.Bodies;

public enum SleeveCut
{
    Long,
    Short,

    /// <summary>Falls over the wrist without a cuff.</summary>
    Wide,

    /// <summary>With a pocket hanging from the forearm.</summary>
    Kimono,
}
