namespace Marrowick.Game;

/// <summary>For quests that are done in shifts: the server names the best one.</summary>
public class QuestController_PlayHintedLevel : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (quest.IsValid)
            QuestControllerUtils.GotoSuggestedLevelForQuest(quest, quest.status!.deepLinkHint.suggestedLevel);
    }
}
