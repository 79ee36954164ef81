using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The answer that begins a session: the player's whole record and what has changed for him.</summary>
public sealed class LoginResponse : BaseSuccessResponse
{
    public PlayerData? Player { get; private set; }

    /// <summary>Another record that the same player could go on with.</summary>
    public PlayerData? ConflictingPlayer { get; private set; }

    /// <summary>What the configuration says for this player alone.</summary>
    public StaticConfig? Overrides { get; private set; }

    public SessionData? SessionData { get; private set; }

    public DateTime SessionStartedAt { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Player = parser.GetOptParsedObject("player", PlayerData.Parse);
        ConflictingPlayer = parser.GetOptParsedObject("conflictingPlayer", PlayerData.Parse);
        Overrides = parser.GetOptParsedObject("overrides", StaticConfig.ParseOverrides);
        SessionStartedAt = parser.GetOptDateTimeFromUnixTimeMs("sessionStartedAt", Runtime.Clock.UtcDate.UtcDateTime);
        SessionData = new SessionData(
            parser.GetOptDateTimeFromUnixTimeMs("energyRefillPromoExpiration", DateTime.UnixEpoch),
            parser.GetParsedObjects("energyRefillPromoCost", ItemQuantity.Parse),
            parser.GetOptBool("nextEnergyRefillIsFree", false));
    }
}
