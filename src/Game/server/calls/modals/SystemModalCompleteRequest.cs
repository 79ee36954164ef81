/*
 * Sends the dialog's id, the survey answers and whether it was dismissed, and expects a
 * CollectRewardsResponse in return. It may not fail silently.
 */
namespace Marrowick.Game;

/// <summary>Reports that the player has answered or closed a dialog sent by the server.</summary>
public sealed class SystemModalCompleteRequest : HttpRequest
{
    public readonly int systemModalId;

    public SystemModalCompleteRequest(
        int systemModalId, IEnumerable<SurveyQuestionResponse> responses, bool dismissed, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/modal/complete", false, onSuccess, onFailure, typeof(CollectRewardsResponse))
    {
        this.systemModalId = systemModalId;
        RequestParams["modalId"] = systemModalId;
        // ToList runs the query now, so later changes to the caller's sequence do not alter the
        // answers sent.
        RequestParams["responses"] = responses.Select(static response => response.ToDict()).ToList();
        RequestParams["dismissed"] = dismissed;
    }
}
