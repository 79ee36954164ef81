/*
 * Posts the spawn id and the configuration id of the object; neither gets a property, so handlers
 * find them only among the request parameters.
 */
namespace Marrowick.Game;

/// <summary>Collects an object that has appeared in town.</summary>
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
