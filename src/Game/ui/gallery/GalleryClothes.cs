/*
 * Undresses the avatar on this object at the start, then equips the listed items. The wardrobe is
 * a shared instance, so its target is set first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses the heroine on the same object.</summary>
public sealed class GalleryClothes : Component
{
    [Authored] internal List<AvatarItemAsset> m_Items = [];

    protected override void Started()
    {
        GetComponent<ManualAvatarEquipsComponent>()!.Initialize();
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.SetTarget(SceneObject);
        wardrobe.UnEquipAll(buildAvatar: true);
        // Numbers start at 1: the first item is equipped under 1, the second under 2.
        for (var i = 0; i < m_Items.Count; i++)
            wardrobe.Equip(i + 1, m_Items[i]);
        wardrobe.Optimize();
    }
}
