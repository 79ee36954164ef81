namespace Marrowick.Game;

/// <summary>Claims the milestone reward for a number of upgrades.</summary>
public sealed class CollectVenueStoreUpgradeMilestoneRequest : HttpRequest
{
    /// <param name="milestone">Number of upgrades required.</param>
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
