/*
 * Handles a visit to a station that changes supplies lying elsewhere, in containers tagged
 * AllowsExternalSupplyMod. TryChange turns one matching supply into a recipe's output; if it finds
 * none, Refuse chooses the reply. What the visitor carries is read only for that reply and is not
 * used up. A successful change also counts a use and, unless a countdown is running, starts the
 * working time.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies a station such as the icing bag to a supply on another station's shelf.</summary>
public sealed class ModExternalSupplySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Duration of the working animation.</summary>
    private const float WorkingSeconds = 0.75f;

    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Tagged =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AllowsExternalSupplyMod));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity is
    {
        hasVisited: true, isInstantModExternalSupplyStation: true, hasStationConfig: true,
        stationConfig.config: not null,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var isChanged = TryChange(station);
            if (!isChanged)
                Refuse(station);
            // Removed after a refusal too, so that the next visit is added anew and triggers the
            // system.
            station.RemoveVisited();
            // If a countdown is still running, the supply has been changed all the same; only the
            // new countdown and the change of states are left out.
            if (!isChanged || station.hasCountdown)
                continue;
            station.AddCountdown(WorkingSeconds);
            StationUtils.PassThrough(station, StationState.Requesting, StationState.WaitingForRequest);
        }
    }

    private bool TryChange(GameEntity station)
    {
        foreach (var recipe in station.stationConfig.config!.recipes)
        {
            // Only recipes with exactly one ingredient count, and the first with a match wins.
            // With recipes 5 to 6 and 7 to 8 and only supply 7 on the shelf, the first is passed
            // over and 7 becomes 8.
            if (recipe.ingredients is not [var ingredient] || FindOnShelf(ingredient) is not { } supply)
                continue;
            EntitySupplyUtils.SetSupply(
                supply, recipe.supplyId, StaticConfigController.Instance.GetSupplyById, m_Context);
            StationUtils.CountUse(station);
            return true;
        }
        return false;
    }

    private void Refuse(GameEntity station)
    {
        var held = ContainerUtils.GetOccupants(StationUtils.GetVisitor(station, m_Context), m_Context);
        // The order sets the priority: a visitor carrying the ingredient gets this remark even
        // while a shelf is being filled.
        if (EntitySupplyUtils.GetSupplyIds(held).Contains(StationUtils.FindIngredientId(station)))
            StationUtils.Deny(station, "HelperChangesOnRack");
        else if (IsShelfBeingFilled())
            StationUtils.Deny(station, "HelperNotReady");
        else
            StationUtils.DenyWithoutIngredient(station);
    }

    /// <summary>
    /// True as soon as one tagged container belongs to a station for which a supplier is found.
    /// </summary>
    private bool IsShelfBeingFilled() => m_Tagged.GetEntities().Any(container =>
        StationUtils.FindParentStation(container, m_Context) is { } shelf
        && StationUtils.FindSupplier(shelf, m_Context) is not null);

    /// <summary>
    /// Empty containers give null and are skipped; of several matches, the first in the group's
    /// order is taken.
    /// </summary>
    private GameEntity? FindOnShelf(int supplyId) => m_Tagged.GetEntities()
        .Select(container => ContainerUtils.GetOccupant(container, m_Context))
        .FirstOrDefault(supply => supply is not null && EntitySupplyUtils.GetSupplyId(supply) == supplyId);
}
