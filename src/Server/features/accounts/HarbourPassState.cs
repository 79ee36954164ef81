namespace Marrowick.Server;

/// <summary>Passes and their players.</summary>
[Saved("harbourPass")]
internal sealed class HarbourPassState
{
    /// <summary>Player ids by service name and pass id.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];

    /// <summary>Tokens by hash.</summary>
    public Dictionary<string, Token> Tokens { get; set; } = [];

    /// <param name="Until">Unix milliseconds.</param>
    internal sealed record Token(string PassId, long Until);
}
