using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Writes analytics events to the local log while the player shares usage data.</summary>
public static class FirebaseReporter
{
    /// <param name="parameters">Strings and integers by name.</param>
    public static void LogEvent(string eventName, IReadOnlyList<KeyValuePair<string, object>> parameters)
    {
        if (OnFirebaseInitializedEvent.Initialized && PrivacySwitches.UsageSharing)
            Log.Debug($"Event {eventName} {string.Join(' ', parameters.Select(static p => $"{p.Key}={p.Value}"))}");
    }

    /// <param name="responseCode">0 when there was no response.</param>
    public static void LogConnectionLost(
        string apiPath, int responseCode, string appVersion, int configVersion, int failedAttempts) =>
        LogEvent(
            "connection_lost",
            [
                new("api_path", apiPath),
                new("response", BaseHttpClient.GetStatusName(responseCode)),
                new("app_version", appVersion),
                new("config_version", (long)configVersion),
                new("failed_attempts", (long)failedAttempts),
            ]);
}
