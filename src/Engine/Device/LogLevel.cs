namespace Marrowick.Engine;

public enum LogLevel
{
    /// <summary>Details for developers; written to the file only.</summary>
    Debug,
    Info,
    Warning,
    Error,

    /// <summary>As a minimum level: logs nothing.</summary>
    Off,
}
