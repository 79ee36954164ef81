/*
 * Posts a purchase whose exact upgrade the caller does not pick: the type only selects the supply
 * or the station address, and the response names the upgraded object and its level.
 */
namespace Marrowick.Game;

/// <summary>Buys a random upgrade for a chapter of a cooking event.</summary>
public sealed class VenueChapterRandomUpgradeRequest : HttpRequest
{
    public readonly Type type;
    public readonly ChapterPath chapter;

    public VenueChapterRandomUpgradeRequest(
        Type type, ChapterPath chapter, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost,
            type == Type.Supply ? "game/venue/upgrade/supply/random" : "game/venue/upgrade/station/random",
            false, onSuccess, onFailure, typeof(VenueChapterRandomUpgradeResponse))
    {
        (this.type, this.chapter) = (type, chapter);
        // The type is not sent as a parameter, as the address already conveys it.
        RequestParams["venueId"] = chapter.venueId;
        RequestParams["chapterId"] = chapter.chapterId;
    }

    public enum Type
    {
        Supply = 0,
        Station = 1,
    }
}
