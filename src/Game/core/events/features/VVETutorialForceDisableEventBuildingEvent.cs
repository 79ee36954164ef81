/*
 * Tells observers whether the VVE tutorial forces the event building to be disabled; false lifts
 * that again.
 */
namespace Marrowick.Game;

public sealed class VVETutorialForceDisableEventBuildingEvent(bool forceDisable)
    : GameEvent<VVETutorialForceDisableEventBuildingEvent>
{
    public readonly bool forceDisable = forceDisable;

    public static void Post(bool forceDisable) =>
        new VVETutorialForceDisableEventBuildingEvent(forceDisable).PostInternal(EVENT_ID);
}
