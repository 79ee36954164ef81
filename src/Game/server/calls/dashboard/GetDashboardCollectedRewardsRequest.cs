namespace Marrowick.Game;

/// <summary>Takes what an episode that is over has left for the player.</summary>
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
