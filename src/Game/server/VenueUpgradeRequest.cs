/*
 * Posts one upgrade: the type chooses the path, and the other values go as parameters. The same
 * values stay in readonly fields, so a handler that receives the request can tell what was asked
 * for.
 */
namespace Marrowick.Game;

/// <summary>Asks for the next level of a supply, a station or a guest's loyalty in one venue.</summary>
public sealed class VenueUpgradeRequest : HttpRequest
{
    public readonly Type type;
    public readonly Level.LevelType context;
    public readonly int venueId;

    /// <summary>The supply, station or character.</summary>
    public readonly int refId;

    /// <summary>The one asked for.</summary>
    public readonly int level;

    public VenueUpgradeRequest(
        Type type, Level.LevelType context, int venueId, int refId, int level, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(HttpMethod.kPost, PathOf(type), type == Type.CharacterLoyaltyLevel, onSuccess, onFailure,
            typeof(VenueUpgradeResponse))
    {
        this.type = type;
        this.context = context;
        this.venueId = venueId;
        this.refId = refId;
        this.level = level;
        RequestParams["context"] = context.ToString();
        RequestParams["venueId"] = venueId;
        RequestParams["refId"] = refId;
        RequestParams["level"] = level;
    }

    public enum Type
    {
        SupplyLevel = 0,
        StationLevel = 1,
        CharacterLoyaltyLevel = 2,
    }

    /// <summary>
    /// Static because it runs for the base constructor's arguments, before the object can be used.
    /// The path alone tells the server the type. Anything but the first two takes the loyalty path,
    /// so a new type needs its own arm.
    /// </summary>
    private static string PathOf(Type type) => type switch
    {
        Type.SupplyLevel => "game/venue/upgrade/supply",
        Type.StationLevel => "game/venue/upgrade/station",
        _ => "game/venue/upgrade/character/loyalty",
    };
}
