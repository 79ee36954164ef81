/*
 * Created for "drainOneDispenser"; ADrainAbility reads its payout multiplier.
 */
namespace Marrowick.Game;

public sealed class DrainOneDispenserAbility : ADrainAbility<DrainOneDispenserAbility>;
