namespace Marrowick.Game;

/// <summary>For quests that are done in VIP levels.</summary>
public sealed class QuestController_PlayVIPLevels : AQuestController_Go
{
    protected override void Go(Quest quest) => QuestControllerUtils.GotoVIPLevels();
}
