namespace Marrowick.Server;

/// <summary>The codes with which another device can log in as a player.</summary>
[Saved("syncCodes")]
internal sealed class SyncCodeState
{
    /// <summary>By their hashes.</summary>
    public Dictionary<string, Code> Codes { get; set; } = [];

    internal sealed class Code
    {
        public string PlayerId { get; init; } = "";

        /// <summary>Unix milliseconds.</summary>
        public long Until { get; init; }

        /// <summary>The login that has used it up. Its sender may not have got the answer, and repeats it.</summary>
        public string UsedBy { get; set; } = "";
    }
}
