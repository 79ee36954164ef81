namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>The one entry for links from every source. None leads anywhere yet.</summary>
    /// <param name="onHandleUrlDoneCallback">Whether the way that the link names could be gone.</param>
    /// <returns>Whether the link was taken.</returns>
    [Unbuilt("toolkit")]
    public static bool HandleUrl(
        string url,
        bool ignoreRestrictions = false,
        bool requireLogin = true,
        Action<bool>? onHandleUrlDoneCallback = null,
        bool allowOpenUrlFallback = false) =>
        false;
}
