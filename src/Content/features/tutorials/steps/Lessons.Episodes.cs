namespace Marrowick.Content;

/// <remarks>Tutorials about episodes and their rewards.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeEpisodes() => [SecretMenu()];

    private static Lesson SecretMenu() => AwaitScreen(new Lesson("kSecretMenu"))
        .ShowCard("SecretMenuMeter", 420, 56, speakAt: 0.5f)
        .Free()
        .Finish();
}
