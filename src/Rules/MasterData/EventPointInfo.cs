using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.MasterData;

/// <summary>The points with which the player pays in an event.</summary>
public class EventPointInfo : M_EventPoint
{
    public int Id => event_point_id;

    public string Name => event_point_name ?? "";

    public string IconName => $"ui_icon_event_point{icon_id:000}";
}
