/*
 * Opens the level selection of the event that the quest belongs to, or the general events screen
 * when that event cannot be found or is not active by server time. FindEvent prefers the quest's
 * parent event and reads the quest's own variables only without one.
 */
namespace Marrowick.Game;

public sealed class QuestController_PlayLTEvent : AQuestController_Go
{
    public override string GetDeepLinkText(Quest quest) => GetLabel(quest, "QuestModal:Slot:PlayActionButton");

    protected override void Go(Quest quest)
    {
        var instance = FindEvent(quest)?.GetCurrentInstance();
        if (instance is not null && instance.IsActive(ServerTimeController.Instance.GetServerDateTime()))
            DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(instance);
        else
            DeepLinkHelper.NavigateFromMapToEventsUI();
    }

    private static LTEvent? FindEvent(Quest quest)
    {
        if (QuestUtils.GetParentLTEvent(quest) is { } parent)
            return parent;
        // These types keep the event's id in vars.y; a type not listed here is logged and yields
        // null, so Go still opens the events screen.
        if (quest.type is QuestType.BeatEventTemplateXLevelScoreNTimes or QuestType.EarnNIPEventXProjectPointsN
            or QuestType.EarnScoreNFromAnyEventTemplateXLevel or QuestType.PlaceXRankOrBetterNTimesInEventTemplateY
            or QuestType.PlayLTEventXLevelsNTimes)
            return StaticConfigController.Instance.GetLtEventById(quest.config!.vars.y);
        DebugUtils.LogError(
            $"Unable to determine target NIP event for quest of type '{quest.type}' with id '{quest.id}'! Do you need "
            + "to implement logic for this particular quest type?",
            maxRepetitions: 1);
        return null;
    }
}
