namespace Marrowick.Game;

/// <summary>Hands out numbers for stretches of work whose time is measured. Nobody measures here.</summary>
[Unbuilt("modules")]
public sealed class FirebasePerformanceAnalyticsManager : ASingleton<FirebasePerformanceAnalyticsManager>
{
    /// <returns>-1 while nobody measures.</returns>
    public int StartTrace(string traceName) => -1;

    /// <returns>-1 while nobody measures.</returns>
    public int StartHttpTrace(string url, HttpMethod method) => -1;
}
