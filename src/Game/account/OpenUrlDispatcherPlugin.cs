using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Access to the link that launched the game.</summary>
public sealed class OpenUrlDispatcherPlugin : Component
{
    /// <summary>Returns the link once, and an empty string otherwise.</summary>
    public static string GetAndConsumeLaunchUriString() => Runtime.LaunchLink.Take() ?? "";
}
