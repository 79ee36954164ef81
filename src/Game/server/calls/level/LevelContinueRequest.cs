namespace Marrowick.Game;

/// <summary>Asks whether a finished level can be continued, or buys the continuation.</summary>
public sealed class LevelContinueRequest : HttpRequest
{
    /// <exception cref="InvalidOperationException">The report belongs to no level.</exception>
    public LevelContinueRequest(
        LevelFinishStats stats, bool isPurchase, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/venue/level/continue", null, null, true, true, onSuccess, onFailure,
            typeof(LevelContinueResponse))
    {
        Stats = stats;
        IsPurchase = isPurchase;
        RequestParams = stats.GetRequestParams("continue");
        RequestParams["purchase"] = isPurchase;
    }

    public LevelFinishStats Stats { get; }

    public bool IsPurchase { get; }
}
