/*
 * Tells the server that a tutorial is finished; the answer brings its status, the awards and any
 * changes to the list of tutorials.
 */
namespace Marrowick.Game;

public sealed class TutorialFinishRequest : HttpRequest
{
    public TutorialFinishRequest(int tutorialId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/tutorial/finish", canFailSilently: false, onSuccess, onFailure,
            typeof(TutorialStatusResponse))
    {
        TutorialId = tutorialId;
        RequestParams["tutorialId"] = tutorialId;
    }

    public int TutorialId { get; }
}
