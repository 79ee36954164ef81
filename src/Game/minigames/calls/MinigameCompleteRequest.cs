/*
 * Posts the score and whether the play was won; the answer, a MinigameCompleteResponse, brings the
 * points for the weekly leaderboard.
 */
namespace Marrowick.Game;

/// <summary>Reports the result of a play.</summary>
public sealed class MinigameCompleteRequest : AMinigameRequest
{
    public MinigameCompleteRequest(
        int instanceId, int score, bool win, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("complete", instanceId, onSuccess, onFailure, typeof(MinigameCompleteResponse))
    {
        RequestParams["score"] = score;
        RequestParams["win"] = win;
    }
}
