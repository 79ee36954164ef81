namespace Marrowick.Game;

/// <summary>Player record after signing in, and that of another game already linked to the account, if any.</summary>
public sealed class LinkSocialIdResponse : BaseSuccessResponse
{
    public PlayerData? Player { get; private set; }

    /// <summary>Keyed by group id.</summary>
    public Dictionary<int, MapItemGroupState> Map { get; private set; } = [];

    public PlayerData? ConflictingPlayer { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        if (!WasSuccessful)
            return;
        Player = parser.GetParsedObject("player", PlayerData.Parse)
            ?? throw new FormatException("A linked account without a player.");
        Player.MapItemGroupStates = Map = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
        ConflictingPlayer = parser.GetOptParsedObject("conflictingPlayer", PlayerData.Parse);
    }
}
