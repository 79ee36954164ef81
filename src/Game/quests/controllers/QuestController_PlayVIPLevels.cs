namespace Marrowick.Game;

/// <summary>Controller for quests that are completed in VIP levels.</summary>
public sealed class QuestController_PlayVIPLevels : AQuestController_Go
{
    protected override void Go(Quest quest) => QuestControllerUtils.GotoVIPLevels();
}
