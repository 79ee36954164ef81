/*
 * Names what a boost can change. BoostEffect.ParseTypeFromString maps configuration texts to these
 * values through a table, so a new value can be read from configuration once it has an entry
 * there.
 */
namespace Marrowick.Game;

public sealed partial class BoostEffect
{
    public enum Type
    {
        /// <summary>
        /// Has to keep the value 0, which a failed lookup in ParseTypeFromString returns.
        /// </summary>
        Unknown,
        FixedQueueDelayInMilliseconds_USED_IN_SERVER,
        AddToInitialHappiness_UNUSED,
        FixedHappinessDecayMilliseconds_UNUSED,
        FixedPartyOrderDelayInMilliseconds,
        FixedPartyProcessingInMilliseconds,
        IncreasePartyCountBy_UNUSED,
        FixedLevelQueueSize_UNUSED,
        SetHappinessPercent,
        FixedHelperOrderInMilliseconds,
        FixedEatingTime_UNUSED_IN_CLIENT,
        SetAutoLeaveTime,
        PimsyPathSpeedPercentModifier,
        AlwaysColorMatch,
        LevelEndContinue,
        SetCustomerSpeedPercent,
        NoRuinTimers,
        AutoMod,
        AutoServe,
    }
}
