namespace Marrowick.Game;

/// <summary>Reports to an analytics service outside. There is none on this machine.</summary>
[Unbuilt("modules")]
public static class FirebaseReporter
{
    /// <param name="responseCode">0 when there was no answer.</param>
    public static void LogConnectionLost(
        string apiPath, int responseCode, string appVersion, int configVersion, int failedAttempts)
    {
    }
}
