namespace Marrowick.Game;

public sealed class NIPGetEventLeaderboardRanksRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "leaderboard/rank", eventInstanceId, true, onSuccess, onFailure, typeof(NIPGetEventLeaderboardRanksResponse));
