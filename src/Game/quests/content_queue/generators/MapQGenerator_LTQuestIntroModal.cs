namespace Marrowick.Game;

/// <summary>Announces each quest chain once, even if the player closes the window.</summary>
public sealed class MapQGenerator_LTQuestIntroModal(SoloContentQueue contentQueue, AssetRequirementSet? ltQuestAssets)
    : IContentGenerator
{
    private readonly HashSet<int> m_DisplayedQuestChainIds = [];

    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type != ContentType.LTQuestIntroModal || CheatsController.Instance.GetEventPopupsOff())
            return;
        foreach (var chain in QuestManager.Instance.LTQuestChainMgr.QuestChains)
        {
            if ((placement.context_int < 1 || placement.context_int == chain.id)
                && !m_DisplayedQuestChainIds.Contains(chain.id)
                && chain.IsReadyToStart(now)
                && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.LTQuests_Intro, chain.id)
                && !contentQueue.HasActiveOrUpcomingContent(queued =>
                    queued.content is MapQContent_LTQuestIntroModal { QuestChain: { } other } && other.id == chain.id))
            {
                m_DisplayedQuestChainIds.Add(chain.id);
                outputContent.Add(new MapQContent_LTQuestIntroModal(chain, ltQuestAssets));
            }
        }
    }
}
