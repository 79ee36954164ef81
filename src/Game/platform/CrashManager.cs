using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where reports of faults go: into the log of this machine, from its first line on.</summary>
[Unbuilt("modules")]
public static class CrashManager
{
    private static SortedDictionary<string, string> Keys => GameState.Of<SortedDictionary<string, string>>();

    /// <summary>Goes along with the next report.</summary>
    public static void SetCustomKey(string key, string value) => Keys[key] = value;

    public static void LogCrashBreadcrumb(string message) => Log.Debug(message);

    public static void LogException(string exceptionSource, string reason, string stackTraceString) =>
        LogException(new OrbanitException(exceptionSource, reason, stackTraceString));

    public static void LogException(Exception exception)
    {
        var keys = string.Concat(Keys.Select(static pair => $"\n  {pair.Key}: {pair.Value.Trim()}"));
        Keys.Clear();
        Log.Error(exception.Message + keys);
    }
}
