using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Controls the lights of a dance floor.</summary>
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
