using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Queries about supplies: everything that guests order and the heroine carries.</summary>
public static partial class SupplyUtils
{
    /// <summary>Id for no supply, or a removed one.</summary>
    public const int kNone = -1;

    /// <summary>Id for a place that never held a supply and must be left unchanged.</summary>
    public const int kNotASupply = -100;

    /// <summary>Id of a request for everything in the dispensers.</summary>
    public const int kDispenserDrain = -999;

    /// <summary>Hot drinks that are not served in a coffee cup.</summary>
    private static readonly string[] s_OwnCups = ["tea", "cocoa"];

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static PlayerDataController PlayerData => PlayerDataController.Instance;

    /// <summary>Returns supplies that exist in the venue, excluding requests.</summary>
    public static Group<GameEntity> GetSupplyGroup(GameContext context) => context.GetGroup(
        GameMatcher.AllOf(GameMatcher.Supply, GameMatcher.Node).NoneOf(GameMatcher.Request, GameMatcher.TicketRequest));

    /// <summary>Returns all requests of guests, whether fulfilled or not.</summary>
    public static Group<GameEntity> GetRequestGroup(GameContext context) =>
        context.GetGroup(GameMatcher.AllOf(GameMatcher.Request, GameMatcher.Supply));

    public static bool IsSupply(GameEntity entity) =>
        HasConfig(entity) && entity is { hasNode: true, hasRequest: false, isTicketRequest: false };

    public static bool HasConfig(GameEntity? entity) => GetConfig(entity) is not null;

    public static Supply? GetConfig(GameEntity? entity) => entity is { hasSupply: true } ? entity.supply.config : null;

    /// <summary>Returns the number of units, which is 1 for anything but a stack.</summary>
    public static int GetUnits(GameEntity entity) => entity.hasQuantity ? entity.quantity.amount : 1;

    public static bool IsSupplyFood(Supply supply) => supply.supplyType == Supply.SupplyType.Food;

    public static bool IsSupplyDrink(Supply supply) => supply.supplyType == Supply.SupplyType.Drink;

    /// <summary>Returns an empty string for supplies that leave no dirty dish.</summary>
    public static string GetDirtyPlateNameFromSupply(Supply supply) => supply switch
    {
        { supplyType: Supply.SupplyType.Food } => "qmx_plate_dirty",
        { supplyType: Supply.SupplyType.Drink, steams: true } =>
            supply.GetLevel(Supply.FIRST_LEVEL)?.icon?.name is { } drink && s_OwnCups.Contains(drink)
                ? $"qmx_{drink}_dirty"
                : "qmx_coffee_dirty",
        { supplyType: Supply.SupplyType.Drink } => "qmx_drink_dirty",
        _ => "",
    };

    public static bool HasDispenserDrainRequest(GameEntity? customerStation, GameContext context)
    {
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(customerStation, context, requests);
        return EntitySupplyUtils.GetSupplyId(requests.FirstOrDefault()) == kDispenserDrain;
    }

    public static bool IsSupplyInCurrentChapter(int supplyId) =>
        StaticConfigController.GetSelectedChapterSupplyIds()?.Contains(supplyId) ?? false;

    /// <summary>Returns the first supply, or null while it is flying.</summary>
    public static Supply? FindFirstSupplyNotFlyTo(GameEntity rootEntity, GameContext context) =>
        GameNodeUtils.FindFirst(rootEntity, context, StationUtils.HasSupply) is { hasFlyTo: false } first
            ? first.supply.config
            : null;

    public static bool IsBindToCustomerStation(int supplyId) =>
        Config.GetSupplyById(supplyId) is { isBindToCustomerStation: true };

    public static bool AnyBindToCustomerStation(IEnumerable<int> supplyIds) => supplyIds.Any(IsBindToCustomerStation);

    /// <summary>Returns the table or room to which a bound supply belongs.</summary>
    public static GameEntity? GetBindStationBySupplyId(GameContext context, int supplyId) =>
        IsBindToCustomerStation(supplyId)
            ? context.GetGroup(GameMatcher.CustomerStation).GetEntities()
                .FirstOrDefault(station => StationUtils.Makes(StationUtils.GetStation(station), supplyId))
            : null;
}
