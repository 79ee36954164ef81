using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Chooses its one template by how many stars the selected level has.</summary>
public sealed class NumWinConditionsInstantiator : OnEnablePrefabInstantiator
{
    /// <summary>The first is for a level without any, the last also for those with more.</summary>
    [Authored] internal SceneObject?[] m_PrefabToInstantiateByNumWinConditions = [];

    public override void Apply()
    {
        if (m_PrefabToInstantiateByNumWinConditions is { Length: > 0 } templates)
        {
            var count = WinConditionUtils.GetNumWinConditionsForLevel(LevelSelectionController.Instance.SelectedLevel);
            m_ChildrenToInstantiate = [templates[Math.Min(count, templates.Length - 1)]];
        }
        base.Apply();
    }
}
