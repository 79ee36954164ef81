namespace Marrowick.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,

    /// <summary>As a lowest level: nothing is written.</summary>
    Off,
}
