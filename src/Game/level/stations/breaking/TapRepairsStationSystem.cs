/*
 * Starts the repair countdown on a tapped broken station and sets it to CustomerRepairing, from
 * which StationVacantOnCountdownSystem frees it later. Initialize has to run first, since it reads
 * the duration, which is 0 until then and also when there are no constants.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Repairs a broken table when it is tapped. The cook no longer says then how it is mended.</summary>
public sealed class TapRepairsStationSystem(Contexts contexts, StaticConfigController customerStationRepairConfig)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.StationState);
    private float m_CustomerStationRepairSeconds;

    public void Initialize() => m_CustomerStationRepairSeconds =
        customerStationRepairConfig.GetConstants()?.customerStationRepairSeconds ?? 0;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTapped && CustomerStationBreakerUtils.IsStationExactlyBroken(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            StationUtils.StartStationTimer(station, contexts.game, m_CustomerStationRepairSeconds);
            station.ReplaceStationState(StationState.CustomerRepairing);
            // Cleared so that the next tap counts as added again and triggers the system.
            station.isTapped = false;
        }
        // Checked after the loop, when the tapped stations have left the broken state; the remark
        // stays while another station is still broken.
        if (!Array.Exists(m_Stations.GetEntities(), CustomerStationBreakerUtils.IsStationExactlyBroken))
            HelperUtils.HideSpeechBubble(contexts.game, StationBrokenOnCountdownSystem.Remark);
    }
}
