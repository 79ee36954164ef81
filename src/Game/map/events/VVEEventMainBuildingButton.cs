using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads into the house of an event. There is none yet.</summary>
[Unbuilt("events")]
public sealed class VVEEventMainBuildingButton : Component
{
    public bool IsDoorAnimationRunning => false;
}
