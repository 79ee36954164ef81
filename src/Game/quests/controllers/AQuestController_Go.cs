/*
 * Seals PerformDeepLink so that it runs Go and returns null, because opening a screen changes no
 * balance. Subclasses supply Go, and override the other defaults where a quest has a badge or a
 * price.
 */
namespace Marrowick.Game;

/// <summary>Controller for quests whose button only opens another screen.</summary>
public abstract class AQuestController_Go : AQuestController
{
    public override bool HasDeepLink(Quest quest) => true;

    public sealed override ItemQuantity[]? PerformDeepLink(Quest quest)
    {
        Go(quest);
        return null;
    }

    public override bool ShouldShowCTANotification(Quest quest, DateTime now) => false;

    public override bool RequiresUpdateFromServer(Quest quest) => false;

    public override ItemQuantity[]? GetCostToComplete(Quest quest) => null;

    protected abstract void Go(Quest quest);
}
