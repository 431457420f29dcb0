namespace Rokkaku.Rules.MasterData.Items;

/// <summary>A kind of event points. Players spend them in event shops. Battles in towers and event chains can cost them, too.</summary>
public class EventPointInfo : M_EventPoint
{
    public int Id => event_point_id;

    public string Name => event_point_name ?? "";

    public string IconName => $"ui_icon_event_point{icon_id:000}";
}
