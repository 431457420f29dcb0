namespace Rokkaku.Rules.MasterData.Items;

/// <summary>A kind of event points, with which the player pays for some battles and in the shops of events.</summary>
public class EventPointInfo : M_EventPoint
{
    public int Id => event_point_id;

    public string Name => event_point_name ?? "";

    public string IconName => $"ui_icon_event_point{icon_id:000}";
}
