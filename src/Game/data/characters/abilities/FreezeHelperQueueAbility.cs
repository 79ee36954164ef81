/*
 * Created by CharacterAbility for "freezeHelperQueue"; it carries no values.
 */
namespace Marrowick.Game;

public sealed class FreezeHelperQueueAbility : CharacterAbility;
