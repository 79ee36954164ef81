namespace Marrowick.Game;

/// <summary>Controller for quests to collect keepsakes.</summary>
public sealed class QuestController_EarnMementosFromSet : AQuestController_Go
{
    protected override void Go(Quest quest) => DeepLinkHelper.NavigateToTownHallAndRemovePopups(0, -1, null);
}
