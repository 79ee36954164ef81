using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the sets known when the game starts.</summary>
public sealed class AssetRequirementManifest : Component
{
    /// <summary>What lies beside the program.</summary>
    [Authored] internal AssetRequirementSet? m_ShippedBundleRoot;

    [Authored] internal List<AssetRequirementSet> m_DownloadableBundleRoots = [];

    public void InstallRequirementSets()
    {
        AssetRequirementSet.SetInstance(m_ShippedBundleRoot);
        AssetRequirementSet.SetInstances(m_DownloadableBundleRoots);
    }

    protected override void Created() => InstallRequirementSets();
}
