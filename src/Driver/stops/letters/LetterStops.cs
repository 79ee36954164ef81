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

    /// <summary>Message, quiz and another message open by themselves, one after the other.</summary>
    [Stop("GenericSystemModal", From = "Main", Player = "diner", Trial = "modals", Back = "Survey")]
    public static void ToMessage(GameRun run) => run.Tap("Play");

    [Stop("Survey", From = "GenericSystemModal", ChangesPlayer = true)]
    public static void ToQuiz(GameRun run) => run.Press(Key.Escape);

    [Stop("Survey.Choices", From = "Survey", ChangesPlayer = true, Back = "Map")]
    public static void ToSurvey(GameRun run)
    {
        run.Press(Key.Escape);
        run.AwaitScene("GenericSystemModal");
        run.Press(Key.Escape);
        run.AwaitScene("Map");
        SurveyModal.Show(5004);
    }
}
