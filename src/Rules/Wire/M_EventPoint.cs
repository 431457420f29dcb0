/*
 * Names one kind of event point, with its period as two date texts.
 */
namespace Rokkaku.Rules.Wire;

public class M_EventPoint
{
    public int event_point_id;
    public string? event_point_name;
    public int icon_id;
    public string? op_date;
    public string? ed_date;
}
