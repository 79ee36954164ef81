namespace Marrowick.Game;

/// <summary>Makes short links out of addresses on the game's web site. It needs no server for that.</summary>
public class ShortLinkService : ASingleton<ShortLinkService>
{
    public virtual Task<string> Shorten(string longLink) => Task.FromResult(longLink.Replace(
        $"{DeepLinkManager.kDynamicLinkProtocol}{DeepLinkManager.kDynamicLinkBaseUrl}/",
        DeepLinkManager.kDynamicLinkDomain));
}
