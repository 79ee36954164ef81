namespace Marrowick.Game;

/// <summary>The answer that begins a session: the player's whole record and what has changed for him.</summary>
public sealed class LoginResponse : BaseSuccessResponse
{
    public PlayerData? Player { get; private set; }

    /// <summary>Another record that the same player could go on with.</summary>
    public PlayerData? ConflictingPlayer { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Player = parser.GetOptParsedObject("player", PlayerData.Parse);
        ConflictingPlayer = parser.GetOptParsedObject("conflictingPlayer", PlayerData.Parse);
    }
}
