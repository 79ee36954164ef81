namespace Marrowick.Game;

/// <summary>Checks whether the target of a deep link exists.</summary>
public static class HudDeepLinkValidityChecks
{
    public static bool ShouldShowHudIconForDeepLink(DeepLinkManager.ParsedUrl? parsedUrl) =>
        parsedUrl?.GetFirstPathComponent() != DeepLinkManager.kUrlPath_Collection || ShouldShow_Collection(parsedUrl);

    /// <summary>Returns whether the collection exists. Links without an id lead to all collections.</summary>
    public static bool ShouldShow_Collection(DeepLinkManager.ParsedUrl parsedUrl) =>
        !int.TryParse(parsedUrl.GetParameter("id", ""), out var id)
        || id <= 0
        || CollectionUtils.GetCollectionById(id) is { Valid: true, collectionComplete: false } collection
        && !collection.status!.IsExpired(ServerTimeController.Instance.GetServerTimeMS());
}
