/*
 * Holds the id of one unit that M_Photo.unit lists.
 */
namespace Rokkaku.Rules.Wire.Photos;

public class PhotoUnit
{
    public ulong unit_id;
}
