/*
 * Reacts when an entity with a supply gains VenueHelperProcess while a helper exists. For each
 * such process it looks up a station, counts its use and writes it to the helper's
 * PrepareWithStation, the component that triggers StartHelperCoolDownTimerSystem. It then either
 * shows the boost or sets the helper's animation, skin state and looped sound.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the helper's animation and sound at the station that makes the order.</summary>
public sealed class StartHelperPrepareOrderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float DefaultSeconds = 1;

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.VenueHelperProcess.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { isVenueHelperProcess: true, hasSupply: true } && m_Context.venueHelperEntity is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var helper = m_Context.venueHelperEntity!;
        foreach (var process in entities)
        {
            if (SupplyUtils.GetConfig(process) is not { } supply)
                continue;
            // A station meant for the helper takes precedence; any station that outputs the supply
            // is the fallback, and both lookups may give null.
            var station = StationUtils.GetHelperStationForSupplyOutputId(supply.id)
                ?? StationUtils.GetStationForSupplyOutput(supply);
            if (station is not null)
                LevelStatsUtils.AddToStationsUsed(station.id, 1);
            helper.ReplacePrepareWithStation(station);
            if (process.isHelperBoostActive)
            {
                // A boosted process skips the working animation, the skin state and the sound
                // loop.
                HelperUtils.ShowBoost(helper);
                continue;
            }
            // The value -1 stands for no station, so the helper still gets an animation state when
            // both lookups fail.
            var id = station?.id ?? -1;
            helper.ReplaceAnimationState("", id, HelperUtils.GetProcessingTime(supply.id, DefaultSeconds));
            helper.ReplaceAnimationSkinState("", StationUtils.GetCurrentStationLevel(station)?.level ?? -1);
            if (HelperUtils.GetAudio(helper, id).FirstOrDefault() is { } audio)
                AudioUtils.PlayLoop(helper, audio.stationLoop, GameEntityLink.GetLinkedGameObject(helper));
        }
    }
}
