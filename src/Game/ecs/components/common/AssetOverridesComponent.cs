using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assets that replace the default ones of this entity.</summary>
[PlainView]
public sealed class AssetOverridesComponent : Cloneable, IComponent
{
    public Override[] overrides = [];

    /// <summary>Returns the first matching override, or else the asset itself.</summary>
    public AssetPath GetOverridenPath(string? bundleName, string? assetName)
    {
        foreach (var entry in overrides)
        {
            if (entry.HasOrignalPath(bundleName, assetName))
                return new AssetPath(entry.overrideBundle, entry.overrideName);
        }
        return new AssetPath { bundle = bundleName, name = assetName };
    }

    public struct Override
    {
        public string? orignalBundle;
        public string? orignalName;
        public string? overrideBundle;
        public string? overrideName;

        public readonly bool HasOrignalPath(string? bundleName, string? assetName) =>
            orignalBundle == bundleName && orignalName == assetName;
    }
}
