using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads from a house in town into the event in whose area it stands.</summary>
public abstract class AEventBuildingButton : Component
{
    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Null for a house that belongs to none, which is told.</summary>
    private protected LTEvent? FindEvent(AMapEventArea? area)
    {
        if (area == null || area.eventId < 0)
        {
            DebugUtils.LogError($"This button handler must be inside an event area: {SceneObject.Name}", context: this);
            return null;
        }
        var ltEvent = LTEventUtils.GetEvent(area.eventId);
        if (ltEvent is null)
            DebugUtils.LogError($"LT Event not found: {area.eventId}", context: this);
        return ltEvent;
    }
}
