namespace Marrowick.Game;

/// <summary>Tells how far the story has to be for a venue event. There is no such window yet.</summary>
[Unbuilt("events")]
public static class VVENotEnoughProgressModal
{
    public static void Show(string title, string body, string buttonText, Action? onButtonPressed) { }
}
