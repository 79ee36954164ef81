/*
 * Gives quest controllers shared defaults for texts and display, and leaves the link, badge,
 * server update and cost to subclasses. Button texts go through GetLabel, so that a quest's own
 * text wins over the localized default.
 */
namespace Marrowick.Game;

/// <summary>Default behaviour of quest controllers.</summary>
public abstract class AQuestController : IQuestController
{
    private const string GoText = "QuestModal:Slot:GoActionButton";

    public abstract bool HasDeepLink(Quest quest);

    public abstract ItemQuantity[]? PerformDeepLink(Quest quest);

    public abstract bool ShouldShowCTANotification(Quest quest, DateTime now);

    public abstract bool RequiresUpdateFromServer(Quest quest);

    public abstract ItemQuantity[]? GetCostToComplete(Quest quest);

    /// <summary>
    /// An override should also build its text with GetLabel or DoDeepLinkTextManualOverrides, or
    /// quests with their own button text lose it.
    /// </summary>
    public virtual string GetDeepLinkText(Quest quest) => GetLabel(quest, GoText);

    public virtual string GetQuestDynamicStr1(Quest quest) => "";

    public virtual string GetTimeLeftText(Quest quest, DateTime now) =>
        QuestControllerUtils.GetTimeLimitTimeLeftTextForQuest(quest, now);

    /// <summary>
    /// Does nothing by default, so only controllers that react to a refreshed slot need to override
    /// it.
    /// </summary>
    public virtual void OnDisplayRefreshed(Quest quest) { }

    /// <summary>Replaces the button text for quests that define their own.</summary>
    protected static string DoDeepLinkTextManualOverrides(Quest quest, string text) =>
        quest is { IsValid: true, HasActionStrOverride: true } ? quest.GetLocalizedActionStrOverride() : text;

    protected static string GetLabel(Quest quest, string locId) =>
        DoDeepLinkTextManualOverrides(quest, StringManager.Instance.GetString(locId));

    /// <summary>
    /// Started alone is not enough: the quest must also be active at the given time. An invalid
    /// quest gives false before IsActive is called.
    /// </summary>
    protected static bool IsQuestStartedAndActive(Quest quest, DateTime now) =>
        quest is { IsValid: true, State: QuestState.Started } && quest.IsActive(now);
}
