namespace Marrowick.Game;

/// <summary>Creates short links to the game's website, without a server request.</summary>
public class ShortLinkService : ASingleton<ShortLinkService>
{
    public virtual Task<string> Shorten(string longLink) => Task.FromResult(longLink.Replace(
        $"{DeepLinkManager.kDynamicLinkProtocol}{DeepLinkManager.kDynamicLinkBaseUrl}/",
        DeepLinkManager.kDynamicLinkDomain));
}
