namespace Marrowick.Game;

public sealed class MiniGameLeaderboardGetRequest : HttpRequest
{
    /// <summary>Tag of the leaderboard. Also passed on when the request fails.</summary>
    public readonly string tag;

    public MiniGameLeaderboardGetRequest(string tag, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/minigame/leaderboard", true, onSuccess, onFailure,
            typeof(MiniGameLeaderboardGetResponse)) =>
        RequestParams["tag"] = this.tag = tag;
}
