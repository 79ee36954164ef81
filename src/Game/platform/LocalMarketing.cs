using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marketing that leaves this machine alone: its events are lines of the log.</summary>
[Unbuilt("modules")]
internal sealed class LocalMarketing : IMarketing
{
    public void LogEvent(string name, IReadOnlyDictionary<string, object?>? parameters = null) =>
        Log.Debug($"Marketing event {name} {Json.Write(parameters)}");
}
