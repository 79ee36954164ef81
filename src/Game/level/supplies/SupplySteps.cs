using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dishes that need two steps: something is fetched first, and then taken to another station.</summary>
public static class SupplySteps
{
    /// <summary>Returns null if there is nothing to fetch first.</summary>
    public static (Supply Ingredient, Station Station)? Find(Supply dish)
    {
        if (dish.isBindToCustomerStation || StaticConfigController.Instance.Config is not { } config)
            return null;
        foreach (var station in config.stations.Values)
        {
            foreach (var recipe in station.recipes)
            {
                if (recipe.supplyId == dish.id && recipe.ingredients is [var first]
                    && config.supplies.GetValueOrDefault(first) is { } ingredient)
                    return (ingredient, station);
            }
        }
        return null;
    }

    public static Sprite? GetPicture(Supply ingredient) => PlayerDataController.Instance.GetSupplySprite(
        ingredient.id, PlayerDataController.Instance.GetSupplyLevel(ingredient.id, Supply.FIRST_LEVEL));

    /// <summary>Loads the picture of the station's present level.</summary>
    public static void LoadPicture(Station station, Action<Sprite?> show)
    {
        if (PlayerDataController.Instance.GetCurrentStationLevelByStationId(station.id)?.storeIcon is { } icon)
            DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<Sprite>(icon.Path, (_, sprite) => show(sprite));
    }
}
