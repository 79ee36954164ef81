namespace Marrowick.Game;

/// <summary>Asks for the reward for a number of upgrades.</summary>
public sealed class CollectVenueStoreUpgradeMilestoneRequest : HttpRequest
{
    /// <param name="milestone">The upgrades that it takes.</param>
    public CollectVenueStoreUpgradeMilestoneRequest(
        LevelInfo level, int milestone, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/venue/milestone", false, onSuccess, onFailure,
            typeof(CollectVenueStoreUpgradeMilestoneResponse))
    {
        RequestParams["level"] = level.Path.ToDict();
        RequestParams["milestone"] = milestone;
    }
}
