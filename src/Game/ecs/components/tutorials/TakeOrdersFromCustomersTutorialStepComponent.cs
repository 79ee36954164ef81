/*
 * Marks an order-taking step, identified by type and not by data.
 */
namespace Marrowick.Game;

public sealed class TakeOrdersFromCustomersTutorialStepComponent : TutorialStepComponent;
