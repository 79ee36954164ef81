using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Timing and starting positions of collected items that fly off one after the other.</summary>
public sealed class CollectLootStepConfig : DataAsset
{
    [Authored] internal float m_DelayPerSpawn;

    /// <summary>Repeats from the beginning when the end is reached.</summary>
    [Authored] internal Vector3[] m_SpawnOffsetLoop = [];
    [Authored] internal Vector3 m_AddPerSpawn;
    [Authored] internal CollectLootStep[] m_Steps = [];

    public float DelayPerSpawn => m_DelayPerSpawn;

    public IReadOnlyList<Vector3> SpawnOffsetLoop => m_SpawnOffsetLoop;

    public Vector3 AddPerSpawn => m_AddPerSpawn;

    public IReadOnlyList<CollectLootStep> Steps => m_Steps;
}
