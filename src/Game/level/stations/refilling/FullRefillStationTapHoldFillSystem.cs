/*
 * Runs a dispenser's countdown forwards while Swiped is present and backwards after it is removed.
 * Fill and Release work on the same countdown, and DecayTime marks that it is draining. A new
 * touch during draining therefore continues from the level reached instead of starting again.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Fills a dispenser while the player holds it. If it is released too early, it drains again.</summary>
public sealed class FullRefillStationTapHoldFillSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float FadeSeconds = 0.5f;

    /// <summary>A shorter touch is a tap, which serves and fills nothing.</summary>
    internal const float ShortestHold = 0.3f;

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Swiped.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => entity is
    {
        hasFullRefillStation: true, hasFullRefillStationTapHoldFill: true, hasStationConfig: true,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            if (!station.hasSwiped)
            {
                Release(station);
                continue;
            }
            if (StationUtils.HasEmptySupplySlots(station, m_Context, StationUtils.IsSupplySlot))
                Fill(station);
        }
    }

    private static void Release(GameEntity station)
    {
        AudioUtils.StopLoop(station, FadeSeconds);
        // Without a countdown there is nothing to drain, so stopping the sound is enough.
        if (!station.hasCountdown)
            return;
        station.ReplaceStationState(StationState.WaitingForRequest);
        var rate = station.fullRefillStationTapHoldFill.decayRate;
        // The filled part is the time already run. With a total of 2 seconds and 1.5 left it is
        // 0.5, so decayRate applies; with 1.8 left it is 0.2, below ShortestHold, and the rate is
        // 1. A negative decayRate is replaced by 1 too.
        var filled = station.countdown.totalTime - CountdownSystem.GetTimeRemaining(station);
        station.ReplaceDecayTime(rate < 0 || filled < ShortestHold ? 1 : rate);
    }

    private void Fill(GameEntity station)
    {
        if (!station.hasCountdown)
            StationUtils.StartFullRefillStationCountdownTimer(station, m_Context);
        // Without a filling time, the dispenser is already full.
        if (!station.hasCountdown)
            return;
        station.ReplaceStationState(StationState.Requesting);
        // Left over from an earlier Release; if it stayed, the dispenser would go on draining
        // under the player's finger.
        if (station.hasDecayTime)
            station.RemoveDecayTime();
        // A loop that is already playing is kept, so it does not start over.
        if (!station.hasPlaySoundLoop)
            AudioUtils.PlayLoop(
                station, station.fullRefillStation.stationRefillLoopSfx, GameEntityLink.GetLinkedGameObject(station));
    }
}
