namespace Marrowick.Game;

/// <summary>Questions about the calls under way. None goes out yet.</summary>
public static class HttpUtils
{
    /// <summary>Whether the player has to wait for none of them.</summary>
    public static bool CanAllRequestFailSilently() => true;

    public static bool AreRequestsActiveOrPending() => false;
}
