/*
 * Sets the pooler's limit per tick and then requests all names once per loop when the component is
 * enabled, leaving the pooler to queue what exceeds the limit.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Repeatedly requests a batch of pools, to test the pooler under load.</summary>
public sealed class AssetPoolerOnEnable : Component
{
    [Authored] internal string m_BundleName = "bundle_characters";

    [Authored] internal string[] m_AssetNames =
        ["character_yselda_skin_default", "character_bellmoor_skin_default", "character_pettra_skin_default"];

    [Authored] internal int m_MaxRequestsPerTick = 4;
    [Authored] internal int m_MinClones = 4;
    [Authored] internal int m_NumLoops = 100;

    protected override void Enabled()
    {
        var pooler = AssetPooler.Instance;
        pooler.MaxRequestsPerTick = m_MaxRequestsPerTick;
        // With the default values this makes 100 * 3 = 300 requests, each for 4 clones.
        for (var i = 0; i < m_NumLoops; i++)
            pooler.PoolAsync(m_BundleName, m_AssetNames, m_MinClones);
    }
}
