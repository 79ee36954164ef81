namespace Marrowick.Game;

/// <summary>Tells when the fish van opens.</summary>
[Unbuilt("cooking")]
public static class CookEventComingSoonModal
{
    public static void Open(int eventId) { }
}
