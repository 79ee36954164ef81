namespace Marrowick.Game;

/// <summary>Collects the reward for the first win of a VIP level.</summary>
public sealed class VIPCollectRewardsRequest : HttpRequest
{
    /// <summary>Index in the session.</summary>
    public readonly int levelIndex;

    public VIPCollectRewardsRequest(int levelIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/vip/claim", false, onSuccess, onFailure, typeof(CollectRewardsResponse))
    {
        this.levelIndex = levelIndex;
        RequestParams["levelIndex"] = levelIndex;
    }
}
