using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the event to whose area the building belongs.</summary>
public abstract class AEventBuildingButton : Component
{
    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Returns the event, or null and logs an error if the building belongs to none.</summary>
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
