namespace Marrowick.Game;

/// <summary>Tells when an event begins. There is no such window yet.</summary>
[Unbuilt("events")]
public static class NIPEventComingSoonModal
{
    public static void Show(int eventId) { }
}
