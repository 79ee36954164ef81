using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells what players do. Nothing leaves this machine: it is all in the log.</summary>
public sealed class VeskaAnalyticsManager : ASingleton<VeskaAnalyticsManager>
{
    public void LogEvent(
        string n,
        string st1,
        string st2,
        string st3 = "",
        int v = 0,
        int l = 0,
        IReadOnlyDictionary<string, object?>? data = null) =>
        Log.Info($"Event {n}/{st1}/{st2}/{st3} {v} {l} {Json.Write(data)}");
}
