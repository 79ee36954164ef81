namespace Marrowick.Engine;

public enum LogLevel
{
    /// <summary>What only developers ask for: it stays in the file.</summary>
    Debug,
    Info,
    Warning,
    Error,

    /// <summary>As a lowest level: nothing is written.</summary>
    Off,
}
