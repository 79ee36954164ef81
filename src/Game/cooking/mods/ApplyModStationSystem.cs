/*
 * Runs when a countdown ends on a processing station and hands ApplyMod the action that
 * StartModProcess stored there when it set the timer.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Completes a timed step when its countdown is over.</summary>
public sealed class ApplyModStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CountdownEnded.Added());

    /// <summary>
    /// With a ruin timer on the station, the end of a countdown is not the end of a step.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { hasModStation: true, hasRuinTimer: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            ModStationUtils.ApplyMod(m_Context, station, station.modStation.currentAction.modId);
    }
}
