/*
 * Holds one unit id; Photos.PhotoUnit looks the same but is a separate type.
 */
namespace Rokkaku.Rules.Wire;

public class PhotoUnit
{
    public ulong unit_id;
}
