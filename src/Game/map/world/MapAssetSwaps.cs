/*
 * Finds the replacement for an asset by its combined bundle and asset name. The first call of
 * TryGetSwap that finds the tags active, or none set, builds a dictionary from the authored swaps,
 * and later calls use it directly.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces some of the town's assets at certain times of the year.</summary>
public sealed class MapAssetSwaps : Component
{
    [Authored] internal string tags = "";
    [Authored] internal Swap[] swaps = [];

    private Dictionary<string, Swap>? m_SwapDictionary;

    /// <param name="bundleAndAsset">"bundle:asset".</param>
    public bool TryGetSwap(string bundleAndAsset, out string? replacementBundle, out string? replacementAsset)
    {
        (replacementBundle, replacementAsset) = (null, null);
        // Once the dictionary exists, the tags are not tested again. While they are inactive, each
        // call repeats the test.
        if (m_SwapDictionary is null)
        {
            if (tags.Length > 0 && !TagUtils.AreAnyTagsActive(tags, MapSceneManager.Instance.LatchedServerTime))
                return false;
            // Each original may occur only once in the swaps, since ToDictionary throws on a
            // duplicate key.
            m_SwapDictionary = swaps.ToDictionary(static swap => swap.originalBundleAndAsset);
        }
        if (!m_SwapDictionary.TryGetValue(bundleAndAsset, out var found))
            return false;
        (replacementBundle, replacementAsset) = (found.replacementBundle, found.replacementAsset);
        return true;
    }

    public sealed class Swap
    {
        public string originalBundleAndAsset = "";
        public string replacementBundle = "";
        public string replacementAsset = "";
    }
}
