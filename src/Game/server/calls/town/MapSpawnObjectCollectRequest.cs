namespace Marrowick.Game;

/// <summary>Collects something that has turned up in town.</summary>
public sealed class MapSpawnObjectCollectRequest : HttpRequest
{
    public MapSpawnObjectCollectRequest(
        int spawnId, int configId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/player/map/spawn/object", false, onSuccess, onFailure,
            typeof(MapSpawnObjectCollectResponse))
    {
        RequestParams["spawnId"] = spawnId;
        RequestParams["configId"] = configId;
    }
}
