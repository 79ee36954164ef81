using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How collected items fly off, one after the other and each from a place of its own.</summary>
public sealed class CollectLootStepConfig : DataAsset
{
    [Authored] internal float m_DelayPerSpawn;

    /// <summary>After the last one the first comes again.</summary>
    [Authored] internal Vector3[] m_SpawnOffsetLoop = [];
    [Authored] internal Vector3 m_AddPerSpawn;
    [Authored] internal CollectLootStep[] m_Steps = [];

    public float DelayPerSpawn => m_DelayPerSpawn;

    public IReadOnlyList<Vector3> SpawnOffsetLoop => m_SpawnOffsetLoop;

    public Vector3 AddPerSpawn => m_AddPerSpawn;

    public IReadOnlyList<CollectLootStep> Steps => m_Steps;
}
