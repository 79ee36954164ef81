namespace Marrowick.Server;

/// <summary>Who has signed in with which pass.</summary>
[Saved("harbourPass")]
internal sealed class HarbourPassState
{
    /// <summary>Players, by the name of the service and the id of the pass.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];

    /// <summary>By their hashes.</summary>
    public Dictionary<string, Token> Tokens { get; set; } = [];

    /// <param name="Until">Unix milliseconds.</param>
    internal sealed record Token(string PassId, long Until);
}
