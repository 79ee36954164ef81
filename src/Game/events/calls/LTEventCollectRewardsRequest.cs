namespace Marrowick.Game;

/// <summary>Collects the rewards of a level, or of the whole event.</summary>
public sealed class LTEventCollectRewardsRequest : ALTEventRequest
{
    public LTEventCollectRewardsRequest(
        LTEventLevelKey levelKey, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            levelKey.IsLevel() ? "level/claim" : "claim", levelKey.eventInstanceId, false, onSuccess, onFailure,
            typeof(LTEventCollectRewardsResponse))
    {
        this.levelKey = levelKey;
        if (levelKey.IsLevel())
            RequestParams["levelId"] = levelKey.level.ToDict();
    }

    public LTEventLevelKey levelKey { get; }
}
