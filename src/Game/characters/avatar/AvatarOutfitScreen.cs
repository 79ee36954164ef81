using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Presents a set of clothes: Nell wearing it, and a list of its items.</summary>
public sealed class AvatarOutfitScreen : Component
{
    [Authored] internal AvatarSetEquipper m_Equipper;

    /// <summary>Contains <see cref="AvatarOutfitCell"/>s.</summary>
    [Authored] internal WrappedScrollRect m_Items;

    protected override void Started()
    {
        if (!StaticConfigController.Instance.IsConfigLoaded
            || StaticConfigController.Instance.GetAvatarSet(m_Equipper.m_SetId) is not { } set)
            return;
        m_Items.Initialize((cell, index) => ((AvatarOutfitCell)cell).SetData(
            new ItemQuantity(AwardableItemType.AvatarItem, set.avatarItems[index].id, 1)));
        m_Items.SetDataCount(set.avatarItems.Count);
    }
}
