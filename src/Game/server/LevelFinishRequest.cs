/*
 * Builds the POST request for a level that has ended, with stats.Finished choosing between the
 * finish and quit paths, and copies the parameters of the stats into the request.
 */
namespace Marrowick.Game;

/// <summary>Reports a level that was played to its end, or left.</summary>
public sealed class LevelFinishRequest : HttpRequest
{
    public LevelFinishRequest(LevelFinishStats stats, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost,
            stats.Finished ? "game/venue/level/finish" : "game/venue/level/quit",
            false,
            onSuccess,
            onFailure,
            typeof(BaseSuccessResponse))
    {
        foreach (var (key, value) in stats.GetRequestParams())
            RequestParams[key] = value;
    }
}
