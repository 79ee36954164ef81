namespace Marrowick.Game;

/// <summary>Tells when a venue event begins. There is no such window yet.</summary>
[Unbuilt("events")]
public static class VVEComingSoonModal
{
    public static void Show(LTEventInstance instance) { }
}
