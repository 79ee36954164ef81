using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Door through which guests at this place leave at closing time, instead of the entrance.</summary>
public sealed class GuestExit : Component
{
    [Authored] internal Transform m_Door = null!;
}
