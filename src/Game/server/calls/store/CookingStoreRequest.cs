namespace Marrowick.Game;

/// <summary>Asks what the store of a cooking event offers.</summary>
public sealed class CookingStoreRequest : HttpRequest
{
    public CookingStoreRequest(LevelPath level, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/venue/cooking", false, onSuccess, onFailure, typeof(CookingStoreResponse)) =>
        RequestParams["level"] = level.ToDict();
}
