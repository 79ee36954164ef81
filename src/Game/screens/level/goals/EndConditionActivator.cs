/*
 * Each time it is enabled, looks up the end condition type of the selected level and activates the
 * authored objects of that type while deactivating those of other types.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows or hides objects according to the selected level's end condition.</summary>
public sealed class EndConditionActivator : Component
{
    [Authored] internal EndConditionParent[] m_Parents = [];

    public void SetActive(Level.EndConditionType type)
    {
        // Entries are applied in order, so an object listed under two types keeps the state set by
        // the later entry.
        foreach (var entry in m_Parents)
            SceneNodeView.SetActive(entry.parents, entry.type == type);
    }

    protected override void Enabled() =>
        SetActive(EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel));

    public sealed class EndConditionParent
    {
        public Level.EndConditionType type;
        public SceneObject[] parents = [];
    }
}
