/*
 * Maps each distinct id string to one AssetId, so repeated requests reuse the parsed result. The
 * AssetId constructor calls back into ParseAssetId for the split.
 */
using System.Diagnostics.CodeAnalysis;

namespace Pellidor;

/// <summary>Cache of parsed asset names.</summary>
public sealed class AssetIdCache
{
    private readonly Dictionary<string, AssetId> m_CachedAssetIds = [];

    public AssetId GetAssetId(string id)
    {
        if (!m_CachedAssetIds.TryGetValue(id, out var known))
            m_CachedAssetIds[id] = known = new AssetId(id);
        return known;
    }

    /// <summary>Returns false unless the text has exactly two parts.</summary>
    public static bool ParseAssetId(
        string id, [NotNullWhen(true)] out string? bundleName, [NotNullWhen(true)] out string? assetName)
    {
        (bundleName, assetName) = id.Split('/') is [var bundle, var asset] ? (bundle, asset) : (null, null);
        // "ui/icon" gives "ui" and "icon", whereas "icon" and "ui/icons/icon" give two nulls.
        return bundleName is not null && assetName is not null;
    }
}
