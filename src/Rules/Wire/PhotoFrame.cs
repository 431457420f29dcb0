/*
 * Holds one frame id; Photos.PhotoFrame looks the same but is a separate type.
 */
namespace Rokkaku.Rules.Wire;

public class PhotoFrame
{
    public int frame_id;
}
