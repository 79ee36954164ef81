/*
 * Groups the player's limited-time quests into one LTActiveQuests per chain config and reports
 * what differs from the previous grouping. Each OnQuestUpdates of the quest manager runs
 * UpdateQuestChains, which reads the quests afresh, brings the dictionary up to date and then
 * raises the events.
 */
namespace Marrowick.Game;

/// <summary>Keeps the quest chains that the player has.</summary>
public sealed class LTQuestChainManager
{
    private readonly QuestManager m_QuestMgr;

    /// <summary>By id.</summary>
    private readonly Dictionary<int, LTActiveQuests> m_LTQuestChains = [];

    public LTQuestChainManager(QuestManager questManager)
    {
        m_QuestMgr = questManager;
        questManager.OnQuestUpdates += UpdateQuestChains;
    }

    public event Action<List<LTActiveQuests>>? OnQuestChainsAdded;

    public event Action<List<LTActiveQuests>>? OnQuestChainsRemoved;

    public event Action<LTActiveQuests>? OnQuestChainChanged;

    public Dictionary<int, LTActiveQuests>.ValueCollection QuestChains => m_LTQuestChains.Values;

    /// <summary>
    /// Raises no event, so the next update reports the chains still in use as added.
    /// </summary>
    public void Reset() => m_LTQuestChains.Clear();

    public void UpdateQuestChains()
    {
        var (added, changed) = (new List<LTActiveQuests>(), new List<LTActiveQuests>());
        // Invalid quests map to 0 and are dropped with those outside a chain, and OfType drops ids
        // without a config. A chain whose config can no longer be found therefore counts as
        // removed.
        var used = m_QuestMgr.Quests
            .Select(static quest => quest.IsValid ? quest.config!.limitedTimeId : 0)
            .Where(static id => id > 0)
            .Distinct()
            .Select(StaticConfigController.Instance.GetQuestLimitedTimeConfig)
            .OfType<QuestLimitedTimeConfig>()
            .ToArray();
        foreach (var config in used)
        {
            if (m_LTQuestChains.TryGetValue(config.id, out var known))
            {
                // Update also replaces the chain's quest list, so it must run even if nobody needs
                // its result.
                if (known.Update(m_QuestMgr))
                    changed.Add(known);
                continue;
            }
            var chain = new LTActiveQuests(config);
            chain.Update(m_QuestMgr);
            added.Add(chain);
        }
        // With chains 3 and 5 known and 5 and 8 in use, 3 is removed, 8 is added, and 5 is
        // reported only if its quests differ.
        var removed = m_LTQuestChains.Values
            .Where(chain => !Array.Exists(used, config => config.id == chain.id))
            .ToList();
        removed.ForEach(chain => m_LTQuestChains.Remove(chain.id));
        added.ForEach(chain => m_LTQuestChains.Add(chain.id, chain));

        // Raised only after the dictionary is complete, so that handlers reading QuestChains see
        // the new set.
        if (added.Count > 0)
            InvokeUtils.ProtectedInvoke(OnQuestChainsAdded, added);
        if (removed.Count > 0)
            InvokeUtils.ProtectedInvoke(OnQuestChainsRemoved, removed);
        changed.ForEach(chain => InvokeUtils.ProtectedInvoke(OnQuestChainChanged, chain));
    }
}
