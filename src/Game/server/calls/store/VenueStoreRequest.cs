namespace Marrowick.Game;

/// <summary>Asks what the store of a venue offers.</summary>
public sealed class VenueStoreRequest : HttpRequest
{
    /// <param name="level">What is recommended is to help there.</param>
    /// <param name="starCount">The star that the player aims at.</param>
    public VenueStoreRequest(
        LevelInfo level, int starCount, bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/venue", canFailSilently, onSuccess, onFailure, typeof(VenueStoreResponse))
    {
        RequestParams["level"] = level.Path.ToDict();
        RequestParams["starCount"] = starCount;
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().InitParams, RequestParams);
    }

    /// <summary>The parameters are there; others may add theirs.</summary>
    public static event Action<Dictionary<string, object?>> OnInitParams
    {
        add => GameState.Of<Listeners>().InitParams += value;
        remove => GameState.Of<Listeners>().InitParams -= value;
    }

    private sealed class Listeners
    {
        public Action<Dictionary<string, object?>>? InitParams;
    }
}
