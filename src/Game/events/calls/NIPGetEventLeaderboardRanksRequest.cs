namespace Marrowick.Game;

/// <summary>Asks for the player's place in each level of an event.</summary>
public sealed class NIPGetEventLeaderboardRanksRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "leaderboard/rank", eventInstanceId, true, onSuccess, onFailure, typeof(NIPGetEventLeaderboardRanksResponse));
