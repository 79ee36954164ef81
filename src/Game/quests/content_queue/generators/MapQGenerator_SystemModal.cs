namespace Marrowick.Game;

/// <summary>Shows the windows requested by the server, by descending priority.</summary>
public sealed class MapQGenerator_SystemModal(
    SoloContentQueue contentQueue, AssetRequirementSet? surveyModalAssets, AssetRequirementSet? announcementModalAssets)
    : IContentGenerator
{
    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        var manager = SystemModalManager.Instance;
        if (placement.type != ContentType.SystemModal
            || contentQueue.HasActiveOrUpcomingContentOfType(ContentType.SystemModal)
            || manager.IsCompletingSystemModals)
            return;
        var wanted = manager.SystemModals
            .Where(modal => placement.context_int < 1 || placement.context_int == modal.id)
            .ToLookup(modal => modal.HasEndDate() && modal.endDate <= now);
        if (wanted[true].Any())
            manager.PruneExpiredModals(now);
        outputContent.AddRange(wanted[false]
            .OrderBy(static modal => modal.priority)
            .Select(modal => new MapQContent_SystemModal(modal, surveyModalAssets, announcementModalAssets)));
    }
}
