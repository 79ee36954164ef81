/*
 * Opens the VIP levels without reading anything from the quest.
 */
namespace Marrowick.Game;

public sealed class QuestController_PlayVIPLevels : AQuestController_Go
{
    protected override void Go(Quest quest) => QuestControllerUtils.GotoVIPLevels();
}
