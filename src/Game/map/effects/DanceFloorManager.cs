using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Says how a dance floor lights up.</summary>
public sealed class DanceFloorManager : Component
{
    [Authored] internal AnimationType animationType;

    public enum AnimationType
    {
        Default,
        Random,
        Updown,
    }
}
