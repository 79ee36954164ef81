namespace Marrowick.Game;

/// <remarks>The server keeps which tutorials the player has done, and pays for them.</remarks>
public sealed partial class TutorialManager
{
    private const string StepPrefix = "step_";

    /// <summary>What steps have given ahead of what the tutorial pays. Each run has a list of its own.</summary>
    private List<ItemQuantity> m_TutorialBorrowedItems = [];

    public event Action<ItemQuantity[]>? OnItemClaimSuccess;

    public void RefreshTutorials() => m_HttpController.IssueTutorialsCurrentRequest();

    public void IssueFinishedRequestForActiveTutorial()
    {
        if (m_ActiveTutorial is { } tutorial)
            m_HttpController.IssueTutorialFinishRequest(tutorial.Data.tutorialConfig.id, m_TutorialBorrowedItems);
    }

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
            m_HttpController.IssueTutorialClaimItemsRequest(tutorial.Data.tutorialConfig.id, itemName);
    }

    /// <summary>The player has them already, and a level that has begun knows of them.</summary>
    public void RegisterBorrowedInventoryItems(List<ItemQuantity> items)
    {
        m_TutorialBorrowedItems.AddRange(items);
        foreach (var item in items)
            PlayerDataController.Instance.AddRewardToCachedInventory(item);
    }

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

    /// <summary>Whatever the answer, others may begin again.</summary>
    private void OnTutorialFinishRequest(
        bool succeeded, List<ItemQuantity>? borrowed, TutorialConfig[]? added, ItemQuantity[]? awards)
    {
        if (awards is not null)
        {
            PlayerDataController.Instance.AddRewardsToInventory(
                SubtractBorrowedInventoryItemsFromAwards(awards, borrowed ?? []));
        }
        AddTutorialConfigs(added);
        if (added is null)
            Unlock();
    }

    private void OnTutorialClaimItemsRequest(bool succeeded, int tutorialId, CollectRewardsResponse? response)
    {
        if (!succeeded || response is null)
            return;
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        InvokeUtils.ProtectedInvoke(OnItemClaimSuccess, response.Rewards);
    }
}
