/*
 * Starts the game and reaches the screens before the town, with the landing screen as the point
 * from which the others branch off.
 */
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>Stops before the town.</summary>
internal static class StartStops
{
    [Stop("Main", Back = "GenericConfirmation")]
    public static void ToLanding(GameRun run) => run.Start();

    [Stop("GenericConfirmation", From = "Main")]
    public static void ToQuestionBeforeTheEnd(GameRun run) => run.Press(Key.Escape);

    [Stop("AudioOptions", From = "Main")]
    public static void ToAudioOptions(GameRun run) => run.Tap("icon-sound");

    [Stop("Loading", From = "Main", Back = "Map", IsMoment = true)]
    public static void ToLoadingScreen(GameRun run)
    {
        run.Tap("Play");
        // Kept short, because the loading screen passes and a longer wait could miss it.
        run.Wait(0.5);
    }
}
