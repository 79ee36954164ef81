namespace Marrowick.Game;

/// <summary>Requests the offers in the store of a cooking event.</summary>
public sealed class CookingStoreRequest : HttpRequest
{
    public CookingStoreRequest(LevelPath level, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/venue/cooking", false, onSuccess, onFailure, typeof(CookingStoreResponse)) =>
        RequestParams["level"] = level.ToDict();
}
