namespace Marrowick.Game;

/// <summary>Requests the player's rank in each level of an event.</summary>
public sealed class NIPGetEventLeaderboardRanksRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "leaderboard/rank", eventInstanceId, true, onSuccess, onFailure, typeof(NIPGetEventLeaderboardRanksResponse));
