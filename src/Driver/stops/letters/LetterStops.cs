using Marrowick.Game;

namespace Marrowick.Driver;

internal static class LetterStops
{
    [Stop("InboxModal", From = "Map")]
    public static void ToLetters(GameRun run) => run.Tap("Letters/icon-letters");

    /// <summary>Marks the letter as read.</summary>
    [Stop("InboxModal.Letter", From = "Map", ChangesPlayer = true)]
    public static void ToLetter(GameRun run)
    {
        ToLetters(run);
        run.Tap("Envelope");
    }

    /// <summary>The trial's other windows follow after it.</summary>
    [Stop("GenericSystemModal", From = "Map", Player = "diner", Trial = "modals", Back = "Survey")]
    public static void ToMessage(GameRun run) => GenericSystemModal.Show(5001, onComplete: null, callDismissAPI: false);

    [Stop("Survey", From = "Map", Player = "diner", Trial = "modals", ChangesPlayer = true,
        Back = "GenericSystemModal")]
    public static void ToQuiz(GameRun run) => SurveyModal.Show(5002);

    [Stop("Survey.Choices", From = "Map", Player = "diner", Trial = "modals", ChangesPlayer = true,
        Back = "GenericSystemModal")]
    public static void ToSurvey(GameRun run) => SurveyModal.Show(5004);
}
