/*
 * Posts one purchase to the address that belongs to its type. The constructor keeps its arguments
 * in read-only fields and sends all but the type and the handlers as parameters. A loyalty
 * purchase may fail silently, the other two may not.
 */
namespace Marrowick.Game;

/// <summary>Buys the next level of a supply, a station or a guest's loyalty in one venue.</summary>
public sealed class VenueUpgradeRequest : HttpRequest
{
    public readonly Type type;
    public readonly Level.LevelType context;
    public readonly int venueId;
    public readonly int refId;

    /// <summary>
    /// Sent with the request, so the caller has to know which level is being bought.
    /// </summary>
    public readonly int level;

    public VenueUpgradeRequest(
        Type type, Level.LevelType context, int venueId, int refId, int level, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, GetRequestUrlForItemType(type), type == Type.CharacterLoyaltyLevel, onSuccess, onFailure,
            typeof(VenueUpgradeResponse))
    {
        this.type = type;
        this.context = context;
        this.venueId = venueId;
        this.refId = refId;
        this.level = level;
        // Sent as the enum member's name, so renaming a member of LevelType changes what the
        // server receives.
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
    /// Static because the constructor needs it for the base call, where instance methods are not
    /// available.
    /// </summary>
    public static string GetRequestUrlForItemType(Type type)
    {
        switch (type)
        {
            case Type.SupplyLevel: return "game/venue/upgrade/supply";
            case Type.StationLevel: return "game/venue/upgrade/station";
            case Type.CharacterLoyaltyLevel: return "game/venue/upgrade/character/loyalty";
            default:
                DebugUtils.LogError($"Invalid or unhandled type: {type}");
                return "";
        }
    }
}
