/*
 * Identifies the step that collects loot from customers automatically, using only inherited
 * members.
 */
namespace Marrowick.Game;

public sealed class AutoCollectLootFromCustomersTutorialStepComponent : TutorialStepComponent;
