/*
 * Runs the production loop of a generator station, one unit for each finished countdown. The unit
 * goes to the first stand with the same output and some room, and Add then either starts the timer
 * again or calls Stop. FindSupplyStationForSupplyGenerator is asked both before and after the unit
 * is added, so a stand that has just become full ends the loop. A countdown that ends with
 * DecayTime present produces nothing.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Adds a unit to the stand beside a generator station after each run of the timer, until the stand is full or the
/// heroine has another stop to go to.
/// </summary>
public sealed class SupplyGeneratorStationCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stands = GetSupplyQuantityStations(contexts.game);
    private readonly Group<GameEntity> m_Occupying = contexts.game.GetGroup(GameMatcher.PlayerOccupyingStation);

    /// <summary>Returns stands that hold a quantity of one supply.</summary>
    public static Group<GameEntity> GetSupplyQuantityStations(GameContext context) => context.GetGroup(
        GameMatcher.AllOf(GameMatcher.SupplyStation, GameMatcher.Quantity, GameMatcher.StationConfig));

    /// <returns>Null when there is no room.</returns>
    public static GameEntity? FindSupplyStationForSupplyGenerator(
        GameEntity generatorStation, GameEntity[] supplyQuantityStations)
    {
        // A generator without an output gets null, just as if the stands were full, because the
        // lambda then rejects them.
        var output = StationUtils.GetSupplyForStationOutputOrAssert(generatorStation);
        return Array.Find(
            supplyQuantityStations,
            stand => output is not null && StationUtils.GetSupplyForStationOutputOrAssert(stand) == output
                && !AtMaxCapacity(stand));
    }

    /// <summary>
    /// A stand with a maxCapacity of 3 has room at 2 and none at 3. Without a level the capacity is
    /// 0, so even an empty stand counts as full.
    /// </summary>
    public static bool AtMaxCapacity(GameEntity station) =>
        station.quantity.amount >= (StationUtils.GetStationLevel(station)?.maxCapacity ?? 0);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasSupplyGeneratorStation: true, hasStationConfig: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var generator in entities)
        {
            // The timer ran backwards to its end, because the heroine left.
            if (generator.hasDecayTime)
                generator.RemoveDecayTime();
            else if (FindSupplyStationForSupplyGenerator(generator, m_Stands.GetEntities()) is { } stand)
                Add(generator, stand);
            else
                Stop(generator);
        }
    }

    private void Add(GameEntity generator, GameEntity stand)
    {
        // The amount must be raised before the second search. A stand at 2 of 3 becomes 3 here,
        // and hasRoom is then false unless another stand takes the same supply.
        stand.ReplaceQuantity(stand.quantity.amount + 1);
        var place = GameEntityLink.GetLinkedGameObject(generator);
        var sounds = generator.supplyGeneratorStation;
        AudioManager.Instance.PlaySound(sounds.supplyCreatedSfx, obj: place);
        var hasRoom = FindSupplyStationForSupplyGenerator(generator, m_Stands.GetEntities()) is not null;
        // One worker with a Destination2D is enough to end the loop. If nobody occupies the
        // station, there is no such worker and production goes on while there is room.
        if (hasRoom && !Array.Exists(FindWorkers(generator), static worker => worker.hasDestination2D))
        {
            StationUtils.ProcessStationTimer(generator, m_Context);
            AudioUtils.PlayLoop(generator, sounds.supplyProcessingSfxLoop, place);
            return;
        }
        // The refill is reported when the last room has been used up, not when a departing worker
        // ends the loop.
        if (!hasRoom && StationUtils.GetSupplyForStationOutputOrAssert(generator) is { } output)
            StationUtils.TellOfRefill(output);
        Stop(generator);
    }

    private GameEntity[] FindWorkers(GameEntity generator) => Array.FindAll(
        m_Occupying.GetEntities(), worker => worker.playerOccupyingStation.stationEntityId == generator.id.value);

    private void Stop(GameEntity generator)
    {
        // FindWorkers returns a new array, so removing the component that m_Occupying matches on
        // does not disturb this loop.
        foreach (var worker in FindWorkers(generator))
        {
            worker.RemovePlayerOccupyingStation();
            if (worker.hasPlayerAnimationOverride)
                worker.RemovePlayerAnimationOverride();
        }
        generator.ReplaceStationState(StationState.WaitingForRequest);
        AudioUtils.StopLoop(generator, 0);
    }
}
