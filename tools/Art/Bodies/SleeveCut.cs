namespace Rokkaku.Art.Bodies;

public enum SleeveCut
{
    Long,
    Short,

    /// <summary>A sleeve that falls over the wrist without a cuff.</summary>
    Wide,

    /// <summary>A sleeve with a pocket that hangs from the forearm.</summary>
    Kimono,
}
