namespace Marrowick.Game;

/// <summary>The answer to a request.</summary>
public sealed class DiagnosticsServerResult
{
    /// <summary>Of HTTP.</summary>
    public int Status;

    public string ReturnString = "";
}
