namespace Marrowick.Game;

/// <summary>Requests the leaderboard of a level, or of the whole event.</summary>
public sealed class LTEventGetLeaderboardRequest : ALTEventRequest
{
    public LTEventGetLeaderboardRequest(
        LTEventLevelKey levelKey, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            "leaderboard", levelKey.eventInstanceId, levelKey.IsLevel(), onSuccess, onFailure,
            typeof(LeaderboardResponse))
    {
        this.levelKey = levelKey;
        if (levelKey.IsLevel())
            RequestParams["level"] = levelKey.level.ToDict();
    }

    public LTEventLevelKey levelKey { get; }
}
