/*
 * Created for "lowerHappiness"; ALowerAbility reads its percentage and radius.
 */
namespace Marrowick.Game;

public sealed class LowerHappinessAbility : ALowerAbility<LowerHappinessAbility>;
