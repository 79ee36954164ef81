/*
 * Finds the MapVVEEventArea above and compares its event with the server's time. The condition
 * fails without an area or event instance, while the door animation of the main building runs, and
 * once the event is past.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>True while the area's event is running or upcoming.</summary>
public sealed class VVEActiveMapCondition : MapCondition
{
    public override bool CheckCondition()
    {
        var area = SceneObject.FindAbove<MapVVEEventArea>();
        if (area == null)
        {
            DebugUtils.LogError("This component has to be a child of a MapVVEEventArea", context: this);
            return false;
        }
        var house = area.SceneObject.FindBelow<VVEEventMainBuildingButton>();
        // A missing house does not block the condition.
        if (house != null && house.IsDoorAnimationRunning)
        {
            Log.Debug("Can not tap as the animation is running");
            return false;
        }
        var now = ServerTimeController.Instance.GetServerDateTime();
        return LTEventManager.Instance.GetInstanceForEventWithId(area.eventId) is { } instance
            && instance.GetTimeTense(now) != TimeTense.Past;
    }
}
