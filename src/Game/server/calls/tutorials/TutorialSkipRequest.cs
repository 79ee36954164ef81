/*
 * Ends a tutorial early by sending its id and the step reached. The answer has the same type as
 * that of TutorialFinishRequest, so one handler can process both.
 */
namespace Marrowick.Game;

public sealed class TutorialSkipRequest : HttpRequest
{
    /// <param name="stepId">Step at which the player skipped the tutorial.</param>
    public TutorialSkipRequest(int tutorialId, string stepId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/tutorial/skip", canFailSilently: false, onSuccess, onFailure,
            typeof(TutorialStatusResponse))
    {
        (TutorialId, StepId) = (tutorialId, stepId);
        RequestParams["tutorialId"] = tutorialId;
        RequestParams["stepId"] = stepId;
    }

    public int TutorialId { get; }

    public string StepId { get; }
}
