/*
 * Answers two questions about skins from authored lists: which skin replaces a given one, and
 * whether a skin is listed as hidden once a higher base skin is owned. Ownership itself is left to
 * the caller.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CharacterSkinConfig : DataAsset
{
    public const int kNoOverrideSkinId = -1;

    [Authored] internal SkinOverride[] m_SkinOverrides = [];
    [Authored] internal int[] m_SkinsHiddenIfHigherBaseSkinOwned = [];

    public int GetOverrideForSkinId(int skinId)
    {
        // The first entry for a skin wins, and its result is not looked up again, so overrides do
        // not chain.
        foreach (var entry in m_SkinOverrides)
        {
            if (entry.skinId == skinId)
                return entry.overrideSkinId;
        }
        return kNoOverrideSkinId;
    }

    public bool IsHiddenIfHigherBaseSkinOwned(int skinId) => m_SkinsHiddenIfHigherBaseSkinOwned.Contains(skinId);
}
