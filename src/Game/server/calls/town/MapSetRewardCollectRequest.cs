/*
 * Posts the set's id as "id" and keeps it in MapSetId, so that a handler given the request can
 * tell which set it concerned.
 */
namespace Marrowick.Game;

/// <summary>Claims the reward for a complete set of designs.</summary>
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
