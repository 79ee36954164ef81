namespace Marrowick.Game;

/// <summary>Controller for quests to raise a guest's level.</summary>
public sealed class QuestController_UpgradeCharacter : AQuestController_Go
{
    protected override void Go(Quest quest) =>
        DeepLinkHelper.NavigateFromMapToCharacterLibraryUI(characterId: quest.config?.vars.x ?? -1);
}
