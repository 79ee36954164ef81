namespace Marrowick.Game;

/// <summary>Recorded tap.</summary>
/// <param name="delayBeforeTapping">Seconds since the previous tap.</param>
public sealed class DiagnosticsServerTap(string gameObjectName, float delayBeforeTapping)
{
    public readonly string gameObjectName = gameObjectName;
    public readonly float delayBeforeTapping = delayBeforeTapping;
}
