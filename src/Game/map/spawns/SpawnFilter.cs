/*
 * Tests its rules when it is enabled and again whenever quests are added or finished, and destroys
 * its object once a rule applies. The quest subscriptions last from the first Enabled until
 * Destroyed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Removes its object from the town permanently as soon as one of its rules applies.</summary>
public sealed class SpawnFilter : Component
{
    [Authored] internal SpawnRuleFilter[] spawnFilters = [];

    private bool m_Listens;

    public void CheckRule()
    {
        // A filter whose enable is true, or that has no rule, never removes the object.
        if (spawnFilters.Any(static filter => filter is { enable: false, spawnRule: not null }
            && filter.spawnRule.IsValid()))
            SceneObject.Destroy();
    }

    protected override void Enabled()
    {
        // The flag keeps a repeated Enabled from subscribing twice.
        if (!m_Listens)
        {
            QuestManager.Instance.OnQuestsAdded += OnQuestsAdded;
            QuestManager.Instance.OnQuestFinished += OnQuestFinished;
            m_Listens = true;
        }
        CheckRule();
    }

    protected override void Destroyed()
    {
        // The quest manager may already be gone when the object is destroyed.
        if (!m_Listens || QuestManager.InstanceOrNull is not { } quests)
            return;
        quests.OnQuestsAdded -= OnQuestsAdded;
        quests.OnQuestFinished -= OnQuestFinished;
    }

    private void OnQuestsAdded(List<Quest> quests) => CheckRule();

    private void OnQuestFinished(int questId, RewardForClient[] rewards, ItemQuantity[] items) => CheckRule();
}
