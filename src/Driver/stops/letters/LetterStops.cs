/*
 * Reaches the inbox, a letter in it, and the messages and surveys that come up around the start of
 * play. ToMessage, ToQuiz and ToSurvey form a chain in which Show closes the window of the
 * previous stop before opening the next.
 */
using Marrowick.Engine;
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

    /// <summary>
    /// Two messages open by themselves, one after the other. Quiz and survey would come at later returns.
    /// </summary>
    [Stop("GenericSystemModal", From = "Main", Player = "diner", Trial = "modals", Back = "Map")]
    public static void ToMessage(GameRun run)
    {
        run.Tap("Play");
        run.AwaitScene("GenericSystemModal");
        run.Settle();
        run.Press(Key.Escape);
        // Both messages use the same scene name, so awaiting it straight after Escape could be
        // satisfied by the first one still on screen.
        run.Wait(1);
        run.AwaitScene("GenericSystemModal");
    }

    [Stop("Survey", From = "GenericSystemModal", ChangesPlayer = true, Back = "Map")]
    public static void ToQuiz(GameRun run) => Show(run, 5002);

    [Stop("Survey.Choices", From = "Survey", ChangesPlayer = true, Back = "Map")]
    public static void ToSurvey(GameRun run) => Show(run, 5004);

    private static void Show(GameRun run, int survey)
    {
        // Escape dismisses the window the stop started from; the survey is shown only once the
        // town is reached again.
        run.Press(Key.Escape);
        run.AwaitScene("Map");
        SurveyModal.Show(survey);
    }
}
