/*
 * Completes the refill of a dispenser and works out what its refill requires. FinishRefill checks
 * the entity, ends a running timer, fills the station up to the capacity from PopulateDispenser,
 * and only then plays the sound and lets the station wait for requests. The requirements are kept
 * on the refill component, so a later change of the station's level does not alter those already
 * stored there.
 */
namespace Marrowick.Game;

/// <summary>Refills dispensers completely. Shared by everything that does so in a level.</summary>
public sealed partial class TimedDispenserRefiller(GameContext context)
{
    /// <summary>Returns the dispenser's requirements, which are determined on the first call and then cached.</summary>
    public static TimedDispenser PopulateDispenser(GameEntity timedDispenserEntity) =>
        timedDispenserEntity.fullRefillStation.timedDispenser ??= new TimedDispenser
        {
            TapHoldRequired = timedDispenserEntity.hasFullRefillStationTapHoldFill,
            IngredientRequired = StationUtils.RefillStationRequiresInputSupply(timedDispenserEntity),
            MaxSupplies = StationUtils.GetStationLevel(timedDispenserEntity)?.maxCapacity ?? 0,
        };

    /// <summary>
    /// Null is logged as an error, while a disabled entity or one that lacks a component is
    /// rejected silently.
    /// </summary>
    public static bool IsTimedDispenserValid(GameEntity? timedDispenserEntity)
    {
        if (timedDispenserEntity is null)
            DebugUtils.LogError("The current venue scene failed to find a timed dispenser.\n"
                + "The previous venue scene's tear-down phase should have cleared timed dispensers.");
        return timedDispenserEntity is { isEnabled: true, hasFullRefillStation: true, hasStationConfig: true };
    }

    public static void PlayRefillFinishedSfx(GameEntity timedDispenserEntity)
    {
        AudioUtils.StopLoop(timedDispenserEntity, 0);
        AudioUtils.Play(
            timedDispenserEntity.fullRefillStation.stationRefillFinishedSfx,
            GameEntityLink.GetLinkedGameObject(timedDispenserEntity));
    }

    public void FinishRefill(GameEntity? timedDispenserEntity)
    {
        if (!IsTimedDispenserValid(timedDispenserEntity))
            return;
        var dispenser = timedDispenserEntity!;
        // A timer that is absent or already at 0 is left alone, which avoids replacing the
        // component for nothing.
        if (dispenser is { hasTimeRemaining: true, timeRemaining.time: > 0 })
            dispenser.ReplaceTimeRemaining(0);
        StationUtils.FullyRefillStation(dispenser, context, PopulateDispenser(dispenser).MaxSupplies);
        PlayRefillFinishedSfx(dispenser);
        dispenser.ReplaceStationState(StationState.WaitingForRequest);
    }
}
