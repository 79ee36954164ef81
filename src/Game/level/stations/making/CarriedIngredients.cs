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
        if (!m_HelperSupplies.TryPrepareAllowedRecipes(recipes, requested, ids, inPlace, out outputId)
            || (mustUseAny && !ids.Contains(SupplyUtils.kNone)))
            return false;
        ContainerUtils.UpdatePickupTrackersForSuppliesChanged(held, ids, station, context);
        EntitySupplyUtils.SetSupplies(held, ids, StaticConfigController.Instance.GetSupplyById, context);
        return true;
    }
}
