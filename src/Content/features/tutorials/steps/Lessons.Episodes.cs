namespace Marrowick.Content;

/// <remarks>Tutorials about episodes and their rewards.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeEpisodes() => [SecretMenu()];

    private static Lesson SecretMenu() => AwaitScreen(new Lesson("kSecretMenu"))
        // Together with the words to the left of it.
        .ShowCard("SecretMenuMeter", 506, 56, speakAt: 0.5f, x: -101)
        .Free()
        .Finish();
}
