/*
 * Switches child objects on and off to match the combined state of the quests in questLookups.
 * Created turns the lookups into ids, which let the change handler ignore other quests. Enabled
 * subscribes, then updates at once if quests have arrived or there is no town, or else after the
 * town's initial load. Each update reads the states afresh from MapQuestStateManager.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows the children whose names contain the current state of its quests: "default", "active" or "complete".
/// </summary>
public sealed class QuestSelector : Component
{
    private const string cDefaultName = "default";
    private const string cActiveName = "active";
    private const string cCompleteName = "complete";

    [Authored] internal string[] questLookups = [];

    private readonly HashSet<int> m_QuestIds = [];
    private bool m_HasUpdatedWithValidQuestData;

    public bool ContainsQuestId(int questId) => m_QuestIds.Contains(questId);

    /// <summary>Updates the children. Several quests in different states count as active.</summary>
    public void UpdateChildrenFromQuestStates()
    {
        if (questLookups.Length == 0)
            return;
        var states = questLookups.Select(MapQuestStateManager.Instance.GetMapQuestState).Distinct().ToArray();
        // A single distinct state names itself; anything else is active, so Complete with Default
        // gives "active".
        var name = states switch
        {
            [MapQuestState.Default] => cDefaultName,
            [MapQuestState.Complete] => cCompleteName,
            _ => cActiveName,
        };
        // Matching is by case-sensitive substring: "inactive" also contains "active", and a child
        // that names two states shows in both.
        foreach (var child in SceneObject.Children.ToArray())
            child.IsActive = child.Name.Contains(name, StringComparison.Ordinal);
    }

    protected override void Created() => m_QuestIds.UnionWith(questLookups.Select(QuestManager.GetQuestIdFromLookup));

    protected override void Enabled()
    {
        MapQuestStateManager.Instance.OnMapQuestStateChanged += OnMapQuestStateChanged;
        var town = MapStreamingManager.Instance;
        if (QuestManager.Instance.HasReceivedQuests || town == null)
        {
            m_HasUpdatedWithValidQuestData = true;
            UpdateChildrenFromQuestStates();
            return;
        }
        town.AddInitialLoadCompleteCallback(() =>
        {
            // A quest change may have updated the children before the load ended; then nothing is
            // left to do here.
            if (this != null && !m_HasUpdatedWithValidQuestData)
                UpdateChildrenFromQuestStates();
        });
    }

    protected override void Disabled()
    {
        if (MapQuestStateManager.InstanceOrNull is { } quests)
            quests.OnMapQuestStateChanged -= OnMapQuestStateChanged;
    }

    private void OnMapQuestStateChanged(int questId, MapQuestState state)
    {
        if (!ContainsQuestId(questId))
            return;
        m_HasUpdatedWithValidQuestData = true;
        UpdateChildrenFromQuestStates();
    }
}
