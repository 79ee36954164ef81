namespace Marrowick.Game;

/// <summary>Behaviour of one kind of quest: button, texts and price.</summary>
public interface IQuestController
{
    /// <summary>Returns whether the button has an action.</summary>
    bool HasDeepLink(Quest quest);

    /// <returns>Immediate change of the balance, for the slot to display, or null.</returns>
    ItemQuantity[]? PerformDeepLink(Quest quest);

    string GetDeepLinkText(Quest quest);

    /// <summary>First placeholder value in the quest's name.</summary>
    string GetQuestDynamicStr1(Quest quest);

    /// <summary>Returns an empty string when there is no time limit.</summary>
    string GetTimeLeftText(Quest quest, DateTime now);

    /// <summary>Returns whether a started quest counts on the notification badge.</summary>
    bool ShouldShowCTANotification(Quest quest, DateTime now);

    /// <summary>Returns whether the known state may be outdated.</summary>
    bool RequiresUpdateFromServer(Quest quest);

    void OnDisplayRefreshed(Quest quest);

    /// <returns>Remaining price; null for quests that are not completed by paying.</returns>
    ItemQuantity[]? GetCostToComplete(Quest quest);
}
