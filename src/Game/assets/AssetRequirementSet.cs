using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The bundles that a screen needs before it may be shown: its own and those of other sets.</summary>
public sealed class AssetRequirementSet : DataAsset
{
    [Authored] internal List<string> assetSpecs = [];
    [Authored] internal List<AssetRequirementSet> m_ChildRequirements = [];

    /// <summary>For authors.</summary>
    [Authored] internal string description = "";

    public bool IsLoaded() => GetRequiredBundles().All(static bundle => Runtime.Bundles.Find(bundle) is not null);

    /// <summary>Each once.</summary>
    public List<string> GetRequiredBundles() =>
        [.. assetSpecs.Union(m_ChildRequirements.Where(Live.Exists).SelectMany(static child => child.GetRequiredBundles()))];
}
