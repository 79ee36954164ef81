namespace Marrowick.Game;

/// <summary>Controller for quests to raise a guest's loyalty to a venue.</summary>
public sealed class QuestController_UpgradeCharacterVenueLoyalty : AQuestController_Go
{
    protected override void Go(Quest quest)
    {
        if (!quest.IsValid)
            return;
        var venue = quest.config!.vars.y;
        DeepLinkHelper.NavigateFromMapToVenueStore(
            new ChapterPath(venue, VenueProgressUtils.GetHighestUnlockedChapterIdInVenue(venue)));
    }
}
