namespace Marrowick.Game;

/// <summary>Asks how many weeks in a row the player was good, and what that adds.</summary>
public sealed class GetMinigameBonusStreaksRequest : HttpRequest
{
    /// <summary>Of the leaderboard. An answer that does not come is about it too.</summary>
    public readonly string tag;

    public GetMinigameBonusStreaksRequest(string tag, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/minigame/lb/streaks", true, onSuccess, onFailure,
            typeof(GetMinigameBonusStreaksResponse)) =>
        RequestParams["tag"] = this.tag = tag;
}
