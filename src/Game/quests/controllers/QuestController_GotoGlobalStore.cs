namespace Marrowick.Game;

/// <summary>Controller for quests to get items that the store sells.</summary>
public sealed class QuestController_GotoGlobalStore : AQuestController_Go
{
    protected override void Go(Quest quest) => QuestControllerUtils.GotoGlobalStore();
}
