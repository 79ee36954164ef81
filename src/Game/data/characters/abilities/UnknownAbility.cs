/*
 * Stands for a missing or unrecognised ability type in CharacterAbility.
 */
namespace Marrowick.Game;

public sealed class UnknownAbility : CharacterAbility;
