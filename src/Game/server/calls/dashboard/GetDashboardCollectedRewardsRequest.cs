/*
 * Posts the id of an episode to claim the rewards still due from it; a successful answer is parsed
 * as a GetDashboardCollectedRewardsResponse.
 */
namespace Marrowick.Game;

/// <summary>Claims the remaining rewards of a finished episode.</summary>
public sealed class GetDashboardCollectedRewardsRequest : HttpRequest
{
    public readonly int EpisodeId;

    public GetDashboardCollectedRewardsRequest(int episodeId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/dashboard/meter/expired/collect", false, onSuccess, onFailure,
            typeof(GetDashboardCollectedRewardsResponse))
    {
        EpisodeId = episodeId;
        RequestParams["episodeId"] = episodeId;
    }
}
