/*
 * Describes one photo; its arrays use PhotoUnit and PhotoFrame of this namespace, not those of
 * Rokkaku.Rules.Wire.
 */
namespace Rokkaku.Rules.Wire.Photos;

public class M_Photo
{
    public int photo_id;
    public string? op_date;
    public string? ed_date;
    public PhotoUnit[]? unit;
    public PhotoFrame[]? frame;
}
