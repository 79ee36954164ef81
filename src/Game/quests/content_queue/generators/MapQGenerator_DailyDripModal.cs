namespace Marrowick.Game;

/// <summary>Opens the morning basket once per session, if a gift is due or there is a new offer.</summary>
public sealed class MapQGenerator_DailyDripModal(SoloContentQueue contentQueue, AssetRequirementSet? m_DailyDripAssets)
    : IContentGenerator
{
    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type != ContentType.DailyDripModal
            || contentQueue.HasActiveOrUpcomingContentOfType(ContentType.DailyDripModal)
            || DailyDripController.Instance.PoppedThisSession)
            return;
        if (DailyDripManager.Instance.ActiveDailyDrip is { } drip)
        {
            if (drip.nextCollectionAvailableDate <= ServerTimeController.Instance.GetServerTimeMS())
                outputContent.Add(new MapQContent_DailyDripModal(m_DailyDripAssets, null));
        }
        else if (DailyDripController.Instance.DailyDripPackages.FirstOrDefault(
            static package => !package.purchased && package.CanAutoPop()) is { } offer)
        {
            outputContent.Add(new MapQContent_DailyDripModal(m_DailyDripAssets, offer));
        }
    }
}
