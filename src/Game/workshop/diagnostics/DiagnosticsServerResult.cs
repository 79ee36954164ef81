namespace Marrowick.Game;

/// <summary>Response to a request.</summary>
public sealed class DiagnosticsServerResult
{
    /// <summary>HTTP status code.</summary>
    public int Status;

    public string ReturnString = "";
}
