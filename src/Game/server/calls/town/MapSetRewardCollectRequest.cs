namespace Marrowick.Game;

/// <summary>Collects the reward for a complete set of looks.</summary>
public sealed class MapSetRewardCollectRequest : HttpRequest
{
    public MapSetRewardCollectRequest(int mapSetId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/player/map/set/collect", false, onSuccess, onFailure,
            typeof(MapSetRewardCollectResponse))
    {
        MapSetId = mapSetId;
        RequestParams["id"] = mapSetId;
    }

    public int MapSetId { get; }
}
