/*
 * Moves a party on when its countdown is removed, which marks the end of a meal or of a farewell.
 * A leaving party is taken from the scene. A consuming party starts its next order through
 * TriggerNextRequestList, and only if that returns false does it check out.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>After consuming, makes a party order again or pay. After the farewell, removes it.</summary>
public sealed class CustomerLeavesAfterConsumingSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// The countdown is checked again because a new one may have been set since the removal was
    /// collected.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        !entity.hasCountdown && (CustomerUtils.IsInProcessingState(entity) || CustomerUtils.IsInLeavingState(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            if (CustomerUtils.IsInLeavingState(customer))
                CustomerUtils.RemoveCustomerFromScene(customer, m_Context);
            else if (!TriggerNextRequestList(customer))
                CustomerUtils.Checkout(customer, m_Context);
        }
    }

    /// <summary>Starts the next order. Its bubble follows from the new state later in this frame.</summary>
    private static bool TriggerNextRequestList(GameEntity customer)
    {
        var step = customer.requestSequenceStep.currentStep + 1;
        // With three orders, finishing step 2 gives 3, which is past the end. A party whose coin
        // meter is not yet full then starts over at step 0, while others return false and pay.
        if (step >= customer.requestSequenceData.partyOrders.Length)
        {
            if (!customer.hasCoinMeterTarget || CoinMeterUtils.CustomerFull(customer))
                return false;
            step = 0;
        }
        customer.ReplaceRequestSequenceStep(step);
        customer.ReplaceCustomerState(CustomerState.ThinkingAboutRequest);
        customer.ReplaceCountdown(0);
        return true;
    }
}
