namespace Marrowick.Game;

/// <summary>Follows links into the game. None leads anywhere yet.</summary>
public sealed partial class DeepLinkManager
{
    /// <summary>Whether the link was followed.</summary>
    public static bool HandleUrl(string url) => false;

    /// <summary>Follows the link by which the game was started.</summary>
    public static void CheckAndHandleDeepLinks() { }
}
