namespace Marrowick.Game;

/// <summary>Whether there is anything where a link leads.</summary>
public static class HudDeepLinkValidityChecks
{
    public static bool ShouldShowHudIconForDeepLink(DeepLinkManager.ParsedUrl? parsedUrl) =>
        parsedUrl?.GetFirstPathComponent() != DeepLinkManager.kUrlPath_Collection || ShouldShow_Collection(parsedUrl);

    /// <summary>Without an id it leads to all of them.</summary>
    public static bool ShouldShow_Collection(DeepLinkManager.ParsedUrl parsedUrl) =>
        !int.TryParse(parsedUrl.GetParameter("id", ""), out var id)
        || id <= 0
        || CollectionUtils.GetCollectionById(id) is { Valid: true, collectionComplete: false } collection
        && !collection.status!.IsExpired(ServerTimeController.Instance.GetServerTimeMS());
}
