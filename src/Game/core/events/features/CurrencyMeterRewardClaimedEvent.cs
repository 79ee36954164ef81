/*
 * Signals that a currency meter reward was claimed, without naming it.
 */
namespace Marrowick.Game;

public sealed class CurrencyMeterRewardClaimedEvent : GameSignal<CurrencyMeterRewardClaimedEvent>;
