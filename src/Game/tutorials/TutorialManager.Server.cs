/*
 * Carries tutorial results to the server through m_HttpController and applies the answers to the
 * player's inventory and the list of tutorials. Steps may give items ahead of the reward; these
 * collect in m_TutorialBorrowedItems, travel with the finish or skip request, and are subtracted
 * from the awards that come back. The requests read the active tutorial and that list, so they
 * must be issued before CleanupTutorialState resets both.
 */
namespace Marrowick.Game;

/// <remarks>Reports completed tutorials to the server, which stores them and pays the rewards.</remarks>
public sealed partial class TutorialManager
{
    private const string StepPrefix = "step_";

    /// <summary>Items that steps have given in advance of the tutorial's reward. Each run has its own list.</summary>
    private List<ItemQuantity> m_TutorialBorrowedItems = [];

    public event Action<ItemQuantity[]>? OnItemClaimSuccess;

    public void RefreshTutorials() => m_HttpController.IssueTutorialsCurrentRequest();

    public void IssueFinishedRequestForActiveTutorial()
    {
        if (m_ActiveTutorial is { } tutorial)
            m_HttpController.IssueTutorialFinishRequest(tutorial.Data.tutorialConfig.id, m_TutorialBorrowedItems);
    }

    /// <summary>
    /// Reports the step at which the player gave up: "step_4" is sent as "4", and an empty text if
    /// there is no current step.
    /// </summary>
    public void IssueSkipRequestForActiveTutorial()
    {
        if (m_ActiveTutorial is { } tutorial)
        {
            m_HttpController.IssueTutorialSkipRequest(
                tutorial.Data.tutorialConfig.id, tutorial.CurrentStepConfig?.stepId.Replace(StepPrefix, "") ?? "",
                m_TutorialBorrowedItems);
        }
    }

    public void ClaimItemForActiveTutorial(string itemName)
    {
        if (m_ActiveTutorial is { } tutorial)
        {
            // Set when the claim is sent, without waiting for the answer. GiveWay then skips an
            // unread tutorial instead of postponing it, so it does not start over after giving
            // something.
            tutorial.HasGiven = true;
            m_HttpController.IssueTutorialClaimItemsRequest(tutorial.Data.tutorialConfig.id, itemName);
        }
    }

    /// <summary>Records items that were given in advance; a running level knows of them too.</summary>
    public void RegisterBorrowedInventoryItems(List<ItemQuantity> items)
    {
        m_TutorialBorrowedItems.AddRange(items);
        if (m_ActiveTutorial is { } tutorial)
            tutorial.HasGiven = true;
        foreach (var item in items)
            PlayerDataController.Instance.AddRewardToCachedInventory(item);
    }

    /// <summary>
    /// Awards are consolidated first so that a loan is deducted once per item and not from each of
    /// several entries. An award of 5 with loans of 2 and 1 of the same item becomes 2; one without
    /// a matching loan stays as it is. Loans that match no award have no effect.
    /// </summary>
    internal static ItemQuantity[] SubtractBorrowedInventoryItemsFromAwards(
        ItemQuantity[] awards, IReadOnlyCollection<ItemQuantity> borrowed) =>
    [
        .. ItemQuantity.ConsolidateItemQuantities(awards).Select(award =>
            ItemQuantity.Add(award, -borrowed.Where(award.EqualsItem).Sum(static item => item.quantity))),
    ];

    private void OnTutorialsCurrentRequest(bool succeeded, TutorialConfig[]? tutorials)
    {
        if (succeeded)
            InitializeTutorialConfigs(tutorials);
    }

    /// <summary>Unlocks the start of other tutorials, whatever the response.</summary>
    private void OnTutorialFinishRequest(
        bool succeeded, List<ItemQuantity>? borrowed, TutorialConfig[]? added, ItemQuantity[]? awards)
    {
        if (awards is not null)
        {
            PlayerDataController.Instance.AddRewardsToInventory(
                SubtractBorrowedInventoryItemsFromAwards(awards, borrowed ?? []));
        }
        AddTutorialConfigs(added);
        // Without new tutorials the unlocking has to happen here, otherwise a failed request would
        // keep the other tutorials from starting.
        if (added is null)
            Unlock();
    }

    private void OnTutorialClaimItemsRequest(bool succeeded, int tutorialId, CollectRewardsResponse? response)
    {
        if (!succeeded || response is null)
            return;
        // The player's data is updated before the listeners are called, so they already see the
        // claimed items.
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        InvokeUtils.ProtectedInvoke(OnItemClaimSuccess, response.Rewards);
    }
}
