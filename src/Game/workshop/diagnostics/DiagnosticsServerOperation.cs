using System.Collections.Specialized;

namespace Marrowick.Game;

/// <summary>Action requested by a test driver.</summary>
public sealed class DiagnosticsServerOperation
{
    public string Command = "";
    public NameValueCollection Parameters = [];
    public DiagnosticsServerResult Result = new();
}
