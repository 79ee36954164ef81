/*
 * Settles how the burning ended once the countdown is removed from a station with a ruin timer. If
 * the station has a state other than Ruining, only the timer is removed. Otherwise Ruin marks the
 * station as ruined and spoils its contents, either by setting its quantity to 0 or by turning the
 * supplies in its processing slot into ruined ones.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ruins a supply that was left on a station for too long. The helper says what to do with it.</summary>
public sealed class RuinSupplySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// A countdown that has been added again in the meantime does not count as ended.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasStationConfig: true, hasRuinTimer: true, hasRuinStation: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // The supply was saved in time.
            if (station is { hasStationState: true, stationState.value: not StationState.Ruining })
                station.RemoveRuinTimer();
            else
                Ruin(station);
        }
    }

    /// <summary>
    /// A pair for the supply takes precedence over the station's general id. With a pair from 5 to
    /// 9 and a general id of 7, supply 5 becomes 9 and supply 6 becomes 7; without a map both
    /// become 7.
    /// </summary>
    private static int GetRuinedId(RuinStationComponent ruin, int supplyId) =>
        Array.Find(ruin.supplyToRuinedSupplyMap ?? [], pair => pair.supplyId == supplyId)?.ruinedSupplyId
        ?? ruin.ruinedSupplyId;

    private void Ruin(GameEntity station)
    {
        StationUtils.ReplaceStationState(station, StationState.Ruined);
        HelperUtils.AddSpeechBubble(m_Context, "HelperBurnt");
        if (station.hasQuantity)
        {
            station.ReplaceQuantity(0);
            return;
        }
        var slot = StationUtils.FindSupplyProcessingSlot(station, m_Context);
        foreach (var supply in GameNodeUtils.GetChildren(slot, m_Context).Where(StationUtils.HasSupply))
        {
            var ruinedId = GetRuinedId(station.ruinStation, EntitySupplyUtils.GetSupplyId(supply));
            EntitySupplyUtils.SetSupply(supply, ruinedId, StaticConfigController.Instance.GetSupplyById, m_Context);
        }
    }
}
