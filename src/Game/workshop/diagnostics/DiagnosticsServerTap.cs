namespace Marrowick.Game;

/// <summary>A tap as it is written down.</summary>
/// <param name="delayBeforeTapping">Seconds since the tap before.</param>
public sealed class DiagnosticsServerTap(string gameObjectName, float delayBeforeTapping)
{
    public readonly string gameObjectName = gameObjectName;
    public readonly float delayBeforeTapping = delayBeforeTapping;
}
