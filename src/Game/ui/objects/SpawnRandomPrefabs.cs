using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Places copies of its templates at random positions whenever it is enabled.</summary>
public sealed class SpawnRandomPrefabs : Component
{
    [Authored] internal SceneObject[] m_Prefabs = [];
    [Authored] internal SceneObject[] m_Locations = [];

    protected override void Enabled()
    {
        if (m_Prefabs.Length == 0 || m_Locations.Length == 0)
            return;
        RandomUtils.Shuffle(m_Prefabs);
        RandomUtils.Shuffle(m_Locations);
        foreach (var (template, place) in m_Prefabs.Zip(m_Locations))
            template.CopyUnder(place);
    }
}
