using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops that only links open.</summary>
internal static class LinkStops
{
    [Stop("Reader", From = "Map")]
    public static void ToPage(GameRun run) => DeepLinkManager.OpenWebView($"{Reader.Pages}links");
}
