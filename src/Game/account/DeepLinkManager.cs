namespace Marrowick.Game;

/// <summary>Follows links into the game. None leads anywhere yet.</summary>
public sealed partial class DeepLinkManager
{
    /// <summary>Follows the link by which the game was started.</summary>
    [Unbuilt("toolkit")]
    public static void CheckAndHandleDeepLinks() { }
}
