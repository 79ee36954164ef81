namespace Marrowick.Game;

/// <summary>The session values that the next call has to carry.</summary>
public sealed class MarrowickSessionSecurity
{
    public static readonly Func<DictParser, MarrowickSessionSecurity> Parse = ParseImpl;

    public required string PlayerId { get; init; }

    public required string SessionId { get; init; }

    public required int SyncSeq { get; init; }

    private static MarrowickSessionSecurity ParseImpl(DictParser parser) => new()
    {
        PlayerId = parser.GetString("playerId"),
        SessionId = parser.GetString("sessionId"),
        SyncSeq = parser.GetInt("syncSeq"),
    };
}
