/*
 * Searches upwards for the MapNIPEventArea whose eventId decides; without one it logs an error and
 * the condition is not met.
 */
namespace Marrowick.Game;

/// <summary>True while the area's event is running.</summary>
public sealed class NIPEventActiveMapCondition : MapCondition
{
    public override bool CheckCondition()
    {
        var area = SceneObject.FindAbove<MapNIPEventArea>();
        if (area != null)
            return LTEventUtils.IsEventActive(area.eventId);
        DebugUtils.LogError("This component has to be a child of a MapNIPEventArea", context: this);
        return false;
    }
}
