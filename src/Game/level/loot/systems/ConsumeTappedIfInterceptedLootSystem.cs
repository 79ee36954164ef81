/*
 * Turns a tap into a delivery. Filter accepts a tapped entity whose parent station waits for a
 * request and has ingredient ids with no output, and Execute puts supplies for those ids on a
 * temporary tray and delivers them.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the requested service when a waiting room is tapped.</summary>
public sealed class ConsumeTappedIfInterceptedLootSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTapped && CustomerLootUtils.FoundAnyLootSpawnInterceptor(entity, contexts.game)
        && StationUtils.FindParentStation(entity, contexts.game) is
            { hasStationState: true, stationState.value: StationState.WaitingForRequest } station
        && StationUtils.HasIngredientIdsWithNoOutputForStation(station);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var game = contexts.game;
        foreach (var entity in entities)
        {
            // Filter has already found this station, so it is not checked for null again.
            var station = StationUtils.FindParentStation(entity, game)!;
            var tray = game.CreateEntity();
            var asked =
                StationUtils.GetIngredientIdsWithNoOutputForStation(station, excludesBindToCustomerStation: false);
            EntitySupplyUtils.CreateSupplyChildren(tray, asked!, game);
            // Only a successful delivery uses up the tap. Otherwise the entity stays tapped.
            if (DeliveryUtils.TryDeliverSupplies(tray, station, game))
                entity.isTapped = false;
            // The tray serves a single delivery and goes even if that failed.
            EntityAssetPoolerUtils.Remove(tray);
        }
    }
}
