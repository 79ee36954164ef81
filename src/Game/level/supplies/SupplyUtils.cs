using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Questions about supplies: all that guests order and the heroine carries.</summary>
public static partial class SupplyUtils
{
    /// <summary>As an id: no supply, or no longer one.</summary>
    public const int kNone = -1;

    /// <summary>As an id: a place where there never was a supply, and which is left alone.</summary>
    public const int kNotASupply = -100;

    /// <summary>As the id of a request: the guest wants all that the dispensers hold.</summary>
    public const int kDispenserDrain = -999;

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static PlayerDataController PlayerData => PlayerDataController.Instance;

    /// <summary>Those that are somewhere in the venue, and not only asked for.</summary>
    public static Group<GameEntity> GetSupplyGroup(GameContext context) => context.GetGroup(
        GameMatcher.AllOf(GameMatcher.Supply, GameMatcher.Node).NoneOf(GameMatcher.Request, GameMatcher.TicketRequest));

    /// <summary>What guests have asked for, whether or not it has come.</summary>
    public static Group<GameEntity> GetRequestGroup(GameContext context) =>
        context.GetGroup(GameMatcher.AllOf(GameMatcher.Request, GameMatcher.Supply));

    public static bool IsSupply(GameEntity entity) =>
        HasConfig(entity) && entity is { hasNode: true, hasRequest: false, isTicketRequest: false };

    public static bool HasConfig(GameEntity? entity) => GetConfig(entity) is not null;

    public static Supply? GetConfig(GameEntity? entity) => entity is { hasSupply: true } ? entity.supply.config : null;

    /// <summary>How many a stack counts for.</summary>
    public static int GetUnits(GameEntity entity) => entity.hasQuantity ? entity.quantity.amount : 1;

    public static bool IsSupplyFood(Supply supply) => supply.supplyType == Supply.SupplyType.Food;

    public static bool IsSupplyDrink(Supply supply) => supply.supplyType == Supply.SupplyType.Drink;

    /// <summary>Empty for what leaves nothing behind.</summary>
    public static string GetDirtyPlateNameFromSupply(Supply supply) => supply switch
    {
        { supplyType: Supply.SupplyType.Food } => "qmx_plate_dirty",
        { supplyType: Supply.SupplyType.Drink, id: 1 } => "qmx_coffee_dirty",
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

    /// <summary>Nothing while the first one is in flight.</summary>
    public static Supply? FindFirstSupplyNotFlyTo(GameEntity rootEntity, GameContext context) =>
        GameNodeUtils.FindFirst(rootEntity, context, StationUtils.HasSupply) is { hasFlyTo: false } first
            ? first.supply.config
            : null;

    public static bool IsBindToCustomerStation(int supplyId) =>
        Config.GetSupplyById(supplyId) is { isBindToCustomerStation: true };

    public static bool AnyBindToCustomerStation(IEnumerable<int> supplyIds) => supplyIds.Any(IsBindToCustomerStation);

    /// <summary>The table or room that a bound supply belongs to.</summary>
    public static GameEntity? GetBindStationBySupplyId(GameContext context, int supplyId) =>
        IsBindToCustomerStation(supplyId)
            ? context.GetGroup(GameMatcher.CustomerStation).GetEntities()
                .FirstOrDefault(station => StationUtils.Makes(StationUtils.GetStation(station), supplyId))
            : null;
}
