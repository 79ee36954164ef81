using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Registers the requirement sets when the game starts.</summary>
public sealed class AssetRequirementManifest : Component
{
    /// <summary>Set of bundles shipped with the game.</summary>
    [Authored] internal AssetRequirementSet m_ShippedBundleRoot;

    [Authored] internal List<AssetRequirementSet> m_DownloadableBundleRoots = [];

    public void InstallRequirementSets()
    {
        AssetRequirementSet.SetInstance(m_ShippedBundleRoot);
        AssetRequirementSet.SetInstances(m_DownloadableBundleRoots);
    }

    protected override void Created() => InstallRequirementSets();
}
