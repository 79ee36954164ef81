/*
 * Created by CharacterAbility for "breakCustomerStation"; it carries no values.
 */
namespace Marrowick.Game;

public sealed class BreakCustomerStationAbility : CharacterAbility;
