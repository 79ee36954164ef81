using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Prepares recipes from what a station's visitor carries.</summary>
internal sealed class CarriedIngredients(GameContext context)
{
    private readonly Group<GameEntity> m_Requests = SupplyUtils.GetRequestGroup(context);
    private readonly HelperSuppliesTracker m_HelperSupplies = new(context);

    /// <param name="inPlace">True to put the output in place of the first ingredient.</param>
    /// <param name="mustUseAny">True to exclude recipes without ingredients.</param>
    /// <returns>False when nothing can be made; the visitor's supplies are then unchanged.</returns>
    public bool TryUse(GameEntity station, GameEntity visitor, bool inPlace, bool mustUseAny, out int outputId)
    {
        var held = ContainerUtils.GetOccupants(visitor, context);
        var ids = EntitySupplyUtils.GetSupplyIds(held);
        var requested = EntitySupplyUtils.GetSupplyIds(m_Requests.GetEntities());
        var recipes = station.stationConfig.config!.recipes;
        if (Array.Exists(recipes, recipe => IsOrderedAsItIs(recipe, ids)))
        {
            outputId = SupplyUtils.kNone;
            HelperUtils.AddSpeechBubble(context, "HelperOrderedAsItIs");
            return false;
        }
        if (!m_HelperSupplies.TryPrepareAllowedRecipes(recipes, requested, ids, inPlace, out outputId)
            || (mustUseAny && !ids.Contains(SupplyUtils.kNone)))
            return false;
        ContainerUtils.UpdatePickupTrackersForSuppliesChanged(held, ids, station, context);
        EntitySupplyUtils.SetSupplies(held, ids, StaticConfigController.Instance.GetSupplyById, context);
        return true;
    }

    /// <summary>
    /// Returns whether the visitor already carries what the recipe makes, enough for all orders, while somebody waits for the
    /// ingredient itself. Players then click the station to fetch what they already have.
    /// </summary>
    private bool IsOrderedAsItIs(StationRecipe recipe, int[] carried) =>
        carried.Contains(recipe.supplyId)
        && StationUtils.HasRequiredInputs(recipe.ingredients, carried)
        && VisitDiscardStationSystem.GetWaitingParties(recipe.supplyId, context).Count()
            <= carried.Count(id => id == recipe.supplyId)
        && Array.Exists(recipe.ingredients, id => VisitDiscardStationSystem.IsWanted(id, context));
}
