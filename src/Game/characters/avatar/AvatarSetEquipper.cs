/*
 * Dresses the figure in the configured set and names the set when the component starts, then takes
 * the clothes off through the shared wardrobe when it is disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows Nell in one set.</summary>
public sealed class AvatarSetEquipper : Component
{
    [Authored] internal int m_SetId;
    [Authored] internal SceneObject m_PimsyAvatar;
    [Authored] internal Label m_SetNameText;

    public void LoadPimsyOutfit() =>
        AvatarEquipManager.Instance.TryUnequipAllAndEquipSetById(m_SetId, m_PimsyAvatar);

    public void SetNameText()
    {
        if (StaticConfigController.Instance.GetAvatarSet(m_SetId) is { } set)
            m_SetNameText.Localize(set.locIdName);
    }

    protected override void Started()
    {
        CollectionUtils.SilentlySyncCollectionsData(abideCooldownPeriod: true);
        // Both steps look the set up in the config, so without it, or with an id below 1, figure
        // and label stay untouched.
        if (m_SetId <= 0 || !StaticConfigController.Instance.IsConfigLoaded)
            return;
        LoadPimsyOutfit();
        SetNameText();
    }

    protected override void Disabled() => AvatarEquipManager.Instance.UnEquipAll(false);
}
