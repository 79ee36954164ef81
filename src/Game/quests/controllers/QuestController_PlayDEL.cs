namespace Marrowick.Game;

/// <summary>Controller for quests that are completed in an episode.</summary>
public sealed class QuestController_PlayDEL : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (quest.IsValid)
            DeepLinkHelper.NavigateToEpisodeLevelIntroAndRemovePopups(LevelPath.Undefined);
    }
}
