using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides the helper's clock in levels in which nobody orders anything from him.</summary>
public sealed class HelperClock : Component
{
    [Authored] internal CanvasGroup m_Group = null!;

    protected override void Started() => m_Group.Alpha = FreezeVenueHelperSystem.IsHelperNeeded() ? 1 : 0;
}
