namespace Marrowick.Game;

public sealed partial class VenueStoreRequest : HttpRequest
{
    /// <param name="level">Level for which the server recommends upgrades.</param>
    /// <param name="starCount">Number of stars that the player is aiming at.</param>
    public VenueStoreRequest(
        LevelInfo level, int starCount, bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/venue", canFailSilently, onSuccess, onFailure, typeof(VenueStoreResponse))
    {
        Level = level;
        RequestParams["level"] = level.Path.ToDict();
        RequestParams["starCount"] = starCount;
        InvokeUtils.ProtectedInvoke(OnInitParamsListeners, RequestParams);
    }

    public LevelInfo Level { get; }

    /// <summary>Raised once the parameters are set, so that listeners can add their own.</summary>
    [PerGame]
    public static partial event Action<Dictionary<string, object?>> OnInitParams;
}
