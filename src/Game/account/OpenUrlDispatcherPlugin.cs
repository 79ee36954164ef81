using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The way to the link by which the player came.</summary>
public sealed class OpenUrlDispatcherPlugin : Component
{
    /// <summary>Gives it once, and is empty without one.</summary>
    public static string GetAndConsumeLaunchUriString() => Runtime.LaunchLink.Take() ?? "";
}
