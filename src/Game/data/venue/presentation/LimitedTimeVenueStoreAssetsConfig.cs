/*
 * Picks a store asset by scanning authored bindings for a venue, a chapter and an optional tag.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LimitedTimeVenueStoreAssetsConfig : DataAsset
{
    [Authored] internal List<VenueStoreAssetTagBinding> m_AssetBindings = [];

    /// <summary>Returns an empty path when nothing matches.</summary>
    public AssetPath GetAssetPath(int venueId, int chapterId, string? tagId = null)
    {
        foreach (var binding in m_AssetBindings)
        {
            // A binding without a tag fits any tagId, even null, and the first match wins. A
            // tagged binding must therefore stand before an untagged one for the same chapter.
            if (binding.m_VenueId == venueId && binding.m_ChapterId == chapterId
                && (string.IsNullOrEmpty(binding.m_TagId) || binding.m_TagId == tagId))
                return binding.m_AssetPath;
        }
        return default;
    }
}
