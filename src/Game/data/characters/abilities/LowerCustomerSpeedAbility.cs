/*
 * Created for "lowerCustomerSpeed"; ALowerAbility reads its percentage and radius.
 */
namespace Marrowick.Game;

public sealed class LowerCustomerSpeedAbility : ALowerAbility<LowerCustomerSpeedAbility>;
