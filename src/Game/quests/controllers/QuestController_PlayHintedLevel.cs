namespace Marrowick.Game;

/// <summary>Controller for quests that are completed in shifts. The server suggests the level.</summary>
public class QuestController_PlayHintedLevel : AQuestController_Go
{
    public override string GetDeepLinkText(Quest quest) => GetLabel(quest, "QuestModal:Slot:PlayActionButton");

    protected override void Go(Quest quest)
    {
        if (quest.IsValid)
            QuestControllerUtils.GotoSuggestedLevelForQuest(quest, quest.status!.deepLinkHint.suggestedLevel);
    }
}
