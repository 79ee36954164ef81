namespace Marrowick.Game;

public sealed class MiniGameLeaderboardGetRequest : HttpRequest
{
    /// <summary>Of the leaderboard. An answer that does not come is about it too.</summary>
    public readonly string tag;

    public MiniGameLeaderboardGetRequest(string tag, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/minigame/leaderboard", true, onSuccess, onFailure,
            typeof(MiniGameLeaderboardGetResponse)) =>
        RequestParams["tag"] = this.tag = tag;
}
