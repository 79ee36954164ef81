namespace Marrowick.Game;

/// <summary>Takes what a VIP level pays for its first win.</summary>
public sealed class VIPCollectRewardsRequest : HttpRequest
{
    /// <summary>Its place in the session.</summary>
    public readonly int levelIndex;

    public VIPCollectRewardsRequest(int levelIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/vip/claim", false, onSuccess, onFailure, typeof(CollectRewardsResponse))
    {
        this.levelIndex = levelIndex;
        RequestParams["levelIndex"] = levelIndex;
    }
}
