/*
 * Opens the store in which a quest's dish or station can be upgraded. Go starts from the chapter
 * hinted by the server status, prefers the active episode's store, then the hinted chapter's
 * store, and otherwise sends the player to earn stars.
 */
namespace Marrowick.Game;

/// <summary>Controller for quests to upgrade a dish or station.</summary>
public sealed class QuestController_GotoHintedVenueStore : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (!quest.IsValid)
            return;
        var chapter = quest.status!.deepLinkHint.suggestedLevel.chapterPath;
        // && binds before ||: an episode hint wins at once, while the quest's own item is looked
        // up only if the hinted chapter is missing or locked.
        if (chapter.IsDefined && IsOfActiveEpisode(chapter) || !IsOpen(chapter) && IsForActiveEpisode(quest.config!))
            DeepLinkHelper.NavigateFromMapToEpisodeVenueStore(LevelPath.Undefined);
        else if (IsOpen(chapter))
            DeepLinkHelper.NavigateFromMapToVenueStore(chapter);
        else
            QuestControllerUtils.GotoBestLevelToEarnStarsIn();
    }

    private static bool IsOpen(ChapterPath chapter) =>
        chapter.IsDefined && LevelSelectionController.IsFiniteChapterUnlocked(chapter.venueId, chapter.chapterId);

    /// <summary>
    /// The chapter's level 1 stands for the whole chapter when asking whether it belongs to an
    /// episode.
    /// </summary>
    private static bool IsOfActiveEpisode(ChapterPath chapter) =>
        EpisodeLevelUtils.IsEpisodeLevel(StaticConfigController.Instance.GetLevelById(new LevelPath(chapter, 1)))
        && EpisodeLevelUtils.IsActiveEpisodeChapter(chapter.venueId, chapter.chapterId);

    private static bool IsForActiveEpisode(QuestConfig config)
    {
        var tables = StaticConfigController.Instance;
        // vars.x is a supply id for this quest type and a station id otherwise. The chapter that
        // unlocks the item decides; an unknown id gives false.
        if (config.type == QuestType.LevelSupplyXToN)
            return tables.GetSupplyById(config.vars.x) is { } supply
                && IsOfActiveEpisode(new ChapterPath(supply.venueId, SupplyUtils.GetUnlockChapterId(supply)));
        return tables.GetStationById(config.vars.x) is { } station
            && IsOfActiveEpisode(new ChapterPath(station.venueId, StationUtils.GetUnlockChapterId(station)));
    }
}
