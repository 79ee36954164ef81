/*
 * Reads the transfer code and its expiration from a successful answer; after a rejected one,
 * SyncId stays empty and Expiration keeps its default.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Code that transfers the game to another device.</summary>
public sealed class GetSyncIdResponse : BaseSuccessResponse
{
    public string SyncId { get; private set; } = "";

    /// <summary>UTC.</summary>
    public DateTime Expiration { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        if (!WasSuccessful)
            return;
        SyncId = parser.GetString("syncId");
        // A missing date falls back to the current time.
        Expiration = parser.GetOptDate("expiration", Runtime.Clock.UtcDate.UtcDateTime).ToUniversalTime();
    }
}
