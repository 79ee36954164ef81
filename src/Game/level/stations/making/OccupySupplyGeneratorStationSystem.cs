/*
 * Starts, continues and interrupts a generator's countdown as its visitor comes and goes. Rest
 * answers isPlayerStoppedOccupying by giving the countdown a decay time; Work answers a visit and,
 * through StartOrResumeStationTimer, removes the decay time again, so progress that is left
 * counts. SupplyGeneratorStationCountdownSystem provides the group of stands and finds the one for
 * a generator; without one, Work refuses.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Runs a generator station while the heroine stands at it. Unfinished progress is lost gradually when she leaves.
/// </summary>
public sealed class OccupySupplyGeneratorStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Stands =
        SupplyGeneratorStationCountdownSystem.GetSupplyQuantityStations(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added(), GameMatcher.PlayerStoppedOccupying.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasSupplyGeneratorStation: true, hasStationConfig: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var generator in entities)
        {
            // Rest comes first: if leaving and a new visit fall into the same pass, Work then
            // lifts the decay and the station ends in Requesting. The other way round, it would
            // decay with the player present.
            if (generator.isPlayerStoppedOccupying)
                Rest(generator);
            // While the station has a Destination2D, the visit is neither handled nor removed.
            if (generator is { hasVisited: true, hasDestination2D: false })
                Work(generator);
        }
    }

    private static void Rest(GameEntity generator)
    {
        generator.isPlayerStoppedOccupying = false;
        // Without a countdown there is no progress to lose. The rate is 1 if there are no
        // constants.
        if (generator.hasCountdown)
            generator.ReplaceDecayTime(StaticConfigController.Instance.GetConstants()?.stationTimerDecayRate ?? 1);
        StationUtils.ReplaceStationState(generator, StationState.WaitingForRequest, addIfMissing: true);
        AudioUtils.StopLoop(generator, 0);
    }

    private void Work(GameEntity generator)
    {
        var worker = StationUtils.GetVisitor(generator, m_Context);
        // Removed before the checks, so a refused visit is used up as well.
        generator.RemoveVisited();
        // Refused before the timer is touched, so a countdown that is decaying goes on decaying.
        if (worker is null || SupplyGeneratorStationCountdownSystem.FindSupplyStationForSupplyGenerator(
            generator, m_Stands.GetEntities()) is null)
        {
            StationUtils.Deny(generator, "HelperStandFull");
            return;
        }
        var looks = generator.supplyGeneratorStation;
        // Has to precede the pause below, which reads the remaining time: a countdown resumed with
        // 3 seconds left holds her for 3 seconds, not for the full time.
        StationUtils.StartOrResumeStationTimer(generator, m_Context);
        AudioUtils.PlayLoop(
            generator, looks.supplyProcessingSfxLoop, GameEntityLink.GetLinkedGameObject(generator));
        // Her next stop waits until she has finished one unit.
        LevelPauseUtils.PausePathing(worker, CountdownSystem.GetTimeRemaining(generator));
        // Ties the worker to this generator by its id.
        worker.ReplacePlayerOccupyingStation(generator.id.value);
        worker.ReplacePlayerAnimationOverride(looks.avatarAnimationName, looks.avatarFlipX, false, 0);
        generator.ReplaceStationState(StationState.Requesting);
    }
}
