/*
 * Decides what a party does once its thinking countdown is removed. Self-service without helper
 * requests goes straight to processing, a party with no happiness left leaves, and the others
 * order. Order either adds the request list at once and lets the party wait, or leaves it in
 * Requesting without a list until someone takes the order.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a party that has finished thinking order, call for service or serve itself.</summary>
public sealed class StartWaitingForCustomerRequestSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// The countdown is checked again because one may have been added since the removal was
    /// collected; such a party is still thinking.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCustomerParty: true, hasCountdown: false }
        && CustomerUtils.HasCustomerState(entity, CustomerState.ThinkingAboutRequest);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            var needsHelper = CustomerPartyUtils.PartyOrderContainsHelperRequests(customer);
            // Tested before happiness, so a party that serves itself does so even at 0 percent.
            // The default of 100 below lets a party without a happiness value order.
            if (CustomerPartyUtils.PartyOrderIsSelfService(customer) && !needsHelper)
                SelfProcessCurrentRequest(customer);
            else if (EntityHappinessUtils.GetHappinessPercentForCustomer(customer, m_Context, defaultValue: 100) <= 0)
                CustomerUtils.Leave(customer, m_Context);
            else
                Order(customer, needsHelper);
        }
    }

    private void SelfProcessCurrentRequest(GameEntity customer)
    {
        customer.ReplaceCustomerState(CustomerUtils.GetProcessingState(customer));
        // The old countdown is gone, so processing needs a new one to time it.
        customer.ReplaceCountdown(CustomerUtils.GetProcessingTime(customer, m_Context));
    }

    private void Order(GameEntity customer, bool needsHelper)
    {
        // Both conditions are needed: a helper request without a tappable station above the
        // customer is listed at once, like an ordinary order.
        var mustBeTaken = needsHelper && CustomerStationUtils.FoundTappableCustomerStationInParent(customer, m_Context);
        if (!mustBeTaken)
        {
            CustomerStationUtils.AddCustomerRequestList(customer, m_Context);
            AudioManager.Instance.PlaySound(CustomerStationUtils.OrderTakenSound);
        }
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerRequestsOrder);
        CustomerStationUtils.EndExplanation(CustomerUtils.GetLocation(customer, m_Context), m_Context);
        customer.ReplaceOrderTime(Runtime.Clock.GameTime);
        customer.ReplaceCustomerState(mustBeTaken ? CustomerState.Requesting : CustomerState.WaitingForRequest);
        CharacterAudio.PlayGameplayVO(customer, CharacterAudio.State.Requesting);
    }
}
