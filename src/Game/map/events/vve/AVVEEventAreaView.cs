/*
 * Follows the event of the enclosing map area and hands each result to the subclass: Refresh
 * stores the current instance, or null, and then calls UpdateState. Started, the timed check in
 * Frame and the tutorial's event lead there, the last after setting IsForcedShut. Subclasses read
 * both properties inside UpdateState and need no timer of their own.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base of views that show the state of the area's event, updated every second. A tutorial can force the area shut.
/// </summary>
public abstract class AVVEEventAreaView : Component
{
    private double m_NextUpdateTime;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Seconds before the second update.</summary>
    private protected virtual double FirstWait => 1;

    private protected bool IsForcedShut { get; private set; }

    private protected LTEventInstance? Instance { get; private set; }

    protected override void Started()
    {
        GameEventManager.AddObserver<VVETutorialForceDisableEventBuildingEvent>(OnForced);
        Refresh();
        m_NextUpdateTime = Runtime.Clock.RealTime + FirstWait;
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<VVETutorialForceDisableEventBuildingEvent>(OnForced);

    protected override void Frame()
    {
        if (Runtime.Clock.RealTime <= m_NextUpdateTime)
            return;
        m_NextUpdateTime = Runtime.Clock.RealTime + 1;
        Refresh();
    }

    private protected abstract void UpdateState();

    private void OnForced(GameEvent e)
    {
        IsForcedShut = ((VVETutorialForceDisableEventBuildingEvent)e).forceDisable;
        Refresh();
    }

    private void Refresh()
    {
        var area = SceneObject.FindAbove<MapVVEEventArea>();
        // Looked up anew on each refresh, so a change of instance is noticed. Without an area
        // above, or without an event for its id, Instance is null and UpdateState must cope with
        // that.
        Instance = area == null ? null : LTEventUtils.GetEvent(area.eventId)?.GetCurrentInstance();
        UpdateState();
    }
}
