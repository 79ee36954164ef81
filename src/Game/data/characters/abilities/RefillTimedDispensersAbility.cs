/*
 * Created by CharacterAbility for "refillTimedDispensers"; it carries no values.
 */
namespace Marrowick.Game;

public sealed class RefillTimedDispensersAbility : CharacterAbility;
