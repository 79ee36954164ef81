using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Instantiates one of several templates, depending on the number of stars in the selected level.</summary>
public sealed class NumWinConditionsInstantiator : OnEnablePrefabInstantiator
{
    /// <summary>Templates indexed by number of stars. The last one is also used for higher numbers.</summary>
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
