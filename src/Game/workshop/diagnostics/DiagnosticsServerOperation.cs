using System.Collections.Specialized;

namespace Marrowick.Game;

/// <summary>Something that a test driver wants to be done in the game.</summary>
public sealed class DiagnosticsServerOperation
{
    public string Command = "";
    public NameValueCollection Parameters = [];
    public DiagnosticsServerResult Result = new();
}
