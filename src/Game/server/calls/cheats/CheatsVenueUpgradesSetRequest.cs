namespace Marrowick.Game;

/// <summary>Upgrades dishes and stations.</summary>
public sealed class CheatsVenueUpgradesSetRequest : HttpRequest
{
    /// <param name="chapterPath">Chapter 0 means the whole venue.</param>
    /// <param name="share">Fraction of the maximum level, 0 to 1.</param>
    public CheatsVenueUpgradesSetRequest(
        ChapterPath chapterPath, float share, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/venue/upgrades/set", true, onSuccess, onFailure,
            typeof(CheatsVenueUpgradesSetResponse))
    {
        RequestParams["chapterId"] = chapterPath.ToDict();
        RequestParams["share"] = share;
    }
}
