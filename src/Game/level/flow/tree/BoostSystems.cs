/*
 * Assembles the boost systems into one feature, with the same contexts given to each. The
 * constructor registers activation and use first, then the area effects on guests, speed changes
 * and automatic deliveries, and then the reminders. It closes with applying boosts to guests and
 * removing instant area effects.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for boosts and their reminders.</summary>
public sealed class BoostSystems : Feature
{
    public BoostSystems(Contexts contexts)
    {
        Add(new ActivatePreselectedBoostSystem(contexts));
        Add(new FlingToInteractableCustomersOnHappinessBoostUsedSystem(contexts));
        Add(new UseBoostSystem(contexts));
        Add(new CustomerSelectedBoostSystem(contexts));
        Add(new AddAreaOfEffectBoostOnCustomerOccupyingSystem(contexts));
        Add(new AddAreaOfEffectBoostOnCustomerArrivedSystem(contexts));
        Add(new ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem(contexts));
        Add(new RemoveAreaOfEffectBoostOnCustomerLeavingSystem(contexts));
        Add(new ToggleAreaOfEffectBoostSystem(contexts));
        Add(new BoostVisibleHappinessOnAreaOfEffectSystem(contexts));
        Add(new BoostHappinessOnMeterVisibleSystem(contexts));
        Add(new BoostHappinessOnNeighborArrivedSystem(contexts));
        Add(new CustomerSpeedObstacleSystem(contexts));
        Add(new SlowMotionCustomerSystem(contexts));
        Add(new PathSpeedBoostSystem(contexts));
        Add(new PartyProcessingBoostAnimationSystem(contexts));
        Add(new AutoDeliverSuppliesFlingSystem(contexts));
        Add(new AutoDeliverSuppliesServeSystem(contexts));
        // A separate instance from the one that AttendantSystems_DinerHotel registers. Here it
        // follows the two automatic delivery systems.
        Add(new FlingSystem(contexts));
        // The reminder systems are registered in stages: delay and triggers come first, and the
        // three that end a reminder come last.
        Add(new JetpackReminderDelaySystem(contexts));
        Add(new JetpackReminderTriggerSystem(contexts));
        Add(new HelperBoostReminderSystem(contexts));
        Add(new HappinessBoostReminderSystem(contexts));
        Add(new MicroboostReminderCountdownSystem(contexts));
        Add(new EndJetpackReminderSystem(contexts));
        Add(new EndHelperBoostReminderSystem(contexts));
        Add(new EndHappinessBoostReminderSystem(contexts));
        Add(new ApplyBoostToCustomerSystem(contexts));
        Add(new HappinessBoostHasTargetSystem(contexts));
        // Stays behind all the area effect systems above, so that an instant effect is registered
        // for removal only after those that handle it.
        Add(new RemoveInstantAreaOfEffectSystem(contexts));
    }
}
