/*
 * Finds the template for a boost effect by searching the authored links in order: the first match
 * wins, and null means no link or a link without a prefab.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Templates for the visual effects of boosts.</summary>
public sealed class BoostEffectPrefabMap : DataAsset
{
    [Authored] internal BoostEffectLink[] m_Links = [];

    public SceneObject? GetPrefab(BoostEffect.Type effectType) =>
        Array.Find(m_Links, link => link.effectType == effectType)?.prefab;

    public sealed class BoostEffectLink
    {
        public BoostEffect.Type effectType;
        public SceneObject? prefab;
    }
}
