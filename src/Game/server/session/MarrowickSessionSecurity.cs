/*
 * Holds the three values read from a response, which MarrowickSessionSecurityProcessor stores in
 * ValidateResponse and writes into the "security" entry of later requests.
 */
namespace Marrowick.Game;

/// <summary>Session values for the next request.</summary>
public sealed class MarrowickSessionSecurity
{
    public static readonly Func<DictParser, MarrowickSessionSecurity> Parse = ParseImpl;

    public required string PlayerId { get; init; }

    public required string SessionId { get; init; }

    /// <summary>
    /// Stored by the processor as received; the client does not count it up itself.
    /// </summary>
    public required int SyncSeq { get; init; }

    private static MarrowickSessionSecurity ParseImpl(DictParser parser) => new()
    {
        PlayerId = parser.GetString("playerId"),
        SessionId = parser.GetString("sessionId"),
        SyncSeq = parser.GetInt("syncSeq"),
    };
}
