/*
 * Created by CharacterAbility for "cutsInLine"; it carries no values.
 */
namespace Marrowick.Game;

public sealed class CutsInLineAbility : CharacterAbility;
