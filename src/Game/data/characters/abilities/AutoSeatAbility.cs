/*
 * Created by CharacterAbility for "autoSeat"; it carries no values.
 */
namespace Marrowick.Game;

public sealed class AutoSeatAbility : CharacterAbility;
