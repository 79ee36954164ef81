namespace Marrowick.Server;

/// <summary>Codes that let another device log in as a player.</summary>
[Saved("syncCodes")]
internal sealed class SyncCodeState
{
    /// <summary>Codes by hash.</summary>
    public Dictionary<string, Code> Codes { get; set; } = [];

    internal sealed class Code
    {
        public string PlayerId { get; init; } = "";

        /// <summary>Expiry in Unix milliseconds.</summary>
        public long Until { get; init; }

        /// <summary>
        /// Id of the login that has used the code, so that a retry can use it again; empty for an unused code.
        /// </summary>
        public string UsedBy { get; set; } = "";
    }
}
