/*
 * Holds the id of one frame that M_Photo.frame lists.
 */
namespace Rokkaku.Rules.Wire.Photos;

public class PhotoFrame
{
    public int frame_id;
}
