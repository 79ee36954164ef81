namespace Marrowick.Game;

/// <summary>Lets the player pass the story up to a level.</summary>
public sealed class CheatsProgressToRequest : HttpRequest
{
    /// <param name="level">The one that he plays next; the undefined path when he is to pass them all.</param>
    /// <param name="passStars">How many stars he wins in each level.</param>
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
