namespace Marrowick.Game;

/// <summary>Completes the story up to a level.</summary>
public sealed class CheatsProgressToRequest : HttpRequest
{
    /// <param name="level">The next level to play, or the undefined path to complete all levels.</param>
    public CheatsProgressToRequest(LevelPath level, int passStars, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/player/progress", true, onSuccess, onFailure,
            typeof(CheatsPlayerMapSetStateResponse))
    {
        if (level.IsDefined)
            RequestParams["level"] = level.ToDict();
        RequestParams["passStars"] = passStars;
    }
}
