namespace Marrowick.Game;

/// <summary>For quests to get to know somebody better.</summary>
public sealed class QuestController_UpgradeCharacter : AQuestController_Go
{
    protected override void Go(Quest quest) =>
        DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(characterId: quest.config?.vars.x ?? -1);
}
