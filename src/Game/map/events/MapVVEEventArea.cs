using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where in town an event with a venue of its own has its home. None has one yet.</summary>
[Unbuilt("events")]
public sealed class MapVVEEventArea : Component
{
    public int eventId;

    public void ZoomTo(Action? onHalfway, Action<bool>? onComplete)
    {
        InvokeUtils.ProtectedInvoke(onHalfway);
        InvokeUtils.ProtectedInvoke(onComplete, false);
    }

    public void PushPanZoomLimits() { }

    public void PopPanZoomLimits() { }
}
