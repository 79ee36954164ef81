namespace Marrowick.Game;

/// <summary>Follows links into the game. None leads anywhere yet.</summary>
public sealed partial class DeepLinkManager
{
    /// <summary>Whether the link was followed.</summary>
    public static bool HandleUrl(string url) => false;
}
