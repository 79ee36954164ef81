/*
 * Created for "drainAllDispensers"; ADrainAbility reads its payout multiplier.
 */
namespace Marrowick.Game;

public sealed class DrainAllDispensersAbility : ADrainAbility<DrainAllDispensersAbility>;
