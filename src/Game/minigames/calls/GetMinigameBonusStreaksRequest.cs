namespace Marrowick.Game;

/// <summary>Requests the player's streak of good weeks and its score bonus.</summary>
public sealed class GetMinigameBonusStreaksRequest : HttpRequest
{
    /// <summary>Tag of the leaderboard. Also passed on when the request fails.</summary>
    public readonly string tag;

    public GetMinigameBonusStreaksRequest(string tag, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/minigame/lb/streaks", true, onSuccess, onFailure,
            typeof(GetMinigameBonusStreaksResponse)) =>
        RequestParams["tag"] = this.tag = tag;
}
