using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows what belongs to the way in which the selected level ends, and hides the rest.</summary>
public sealed class EndConditionActivator : Component
{
    [Authored] internal EndConditionParent[] m_Parents = [];

    public void SetActive(Level.EndConditionType type)
    {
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
