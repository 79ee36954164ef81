namespace Marrowick.Game;

/// <summary>What the game does with quests of one kind: their button, their words and their price.</summary>
public interface IQuestController
{
    /// <summary>There is something that the button can do.</summary>
    bool HasDeepLink(Quest quest);

    /// <returns>What the balance has lost or won at once, for the slot to show; null for nothing.</returns>
    ItemQuantity[]? PerformDeepLink(Quest quest);

    string GetDeepLinkText(Quest quest);

    /// <summary>A part of the quest's name.</summary>
    string GetQuestDynamicStr1(Quest quest);

    /// <summary>Empty when there is no hurry.</summary>
    string GetTimeLeftText(Quest quest, DateTime now);

    /// <summary>A started quest counts on the badge.</summary>
    bool ShouldShowCTANotification(Quest quest, DateTime now);

    /// <summary>What the game knows of it may be old.</summary>
    bool RequiresUpdateFromServer(Quest quest);

    void OnDisplayRefreshed(Quest quest);

    /// <returns>What the player still has to pay; null when that is not how it ends.</returns>
    ItemQuantity[]? GetCostToComplete(Quest quest);
}
