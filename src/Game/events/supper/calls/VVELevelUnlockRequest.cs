/*
 * Posts the event id and the level, turned into a dictionary, to the unlock endpoint. A successful
 * answer is read as a VVELevelUnlockResponse and goes to the success handler.
 */
namespace Marrowick.Game;

/// <summary>Opens the milestone of a venue event before its time.</summary>
public sealed class VVELevelUnlockRequest : HttpRequest
{
    public VVELevelUnlockRequest(
        int eventId, LevelPath globalLevelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/venue/milestonelevel/unlock", false, onSuccess, onFailure,
            typeof(VVELevelUnlockResponse))
    {
        RequestParams["eventId"] = eventId;
        RequestParams["globalLevelId"] = globalLevelId.ToDict();
    }
}
