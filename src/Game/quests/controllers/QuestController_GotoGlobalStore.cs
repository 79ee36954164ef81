namespace Marrowick.Game;

/// <summary>For quests to earn what the shop sells.</summary>
public sealed class QuestController_GotoGlobalStore : AQuestController_Go
{
    protected override void Go(Quest quest) => QuestControllerUtils.GotoGlobalStore();
}
