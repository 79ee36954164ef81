using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stands beside a skeleton of the heroine, and owns the skin that is put together for it.</summary>
public class AvatarEquipsComponent : Component
{
    /// <summary>What she wears without an outfit.</summary>
    public const string NormalSkin = "Normal";

    /// <summary>
    /// A figure that is seen from close by lists here the finer twins of the sprites that items bring, by their names.
    /// </summary>
    public const string FinerSkin = "Finer";

    private readonly SkeletonSkin m_EquipsSkin = new() { Name = "Equips" };

    internal Skeleton? Skeleton => SceneObject.GetComponent<ISkeletonHost>()?.Skeleton;

    /// <summary>Adds all pictures of one of the skeleton's skins, if it has that.</summary>
    public void EquipSkin(string skinName, bool resetEquipsSkin)
    {
        if (resetEquipsSkin)
            m_EquipsSkin.Clear();
        if (Skeleton?.Data.FindSkin(skinName) is { } skin)
            m_EquipsSkin.Add(skin);
    }

    /// <summary>Pieces without sprite or template are left out.</summary>
    public void Equip(AvatarItemAsset item)
    {
        if (Skeleton is not { } skeleton || skeleton.Data.FindSkin(item.templateSkin) is not { } templates)
            return;
        var finer = skeleton.Data.FindSkin(FinerSkin);
        foreach (var piece in item.assetPieces)
        {
            var slot = skeleton.Data.FindSlot(piece.slot);
            if (piece.sprite == null || templates.Find(slot, piece.templateAttachmentName) is not { } template)
                continue;
            var twin = finer?.Find(slot, piece.sprite.Name)?.Sprite;
            m_EquipsSkin.Set(template.With(twin == null ? piece.sprite : twin));
        }
    }

    /// <summary>Shows what was put on.</summary>
    public void Refresh()
    {
        if (!Live.Exists(this))
        {
            DebugUtils.LogError("Refresh being called on a destroyed object!");
            return;
        }
        if (SceneObject.GetComponent<ISkeletonHost>() is not { Skeleton: { } skeleton } host)
            return;
        skeleton.Skin = m_EquipsSkin;
        skeleton.ResetSlots();
        host.UpdateBy(0);
    }

    protected override void Started() => InitializeComponent();

    private protected void InitializeComponent() => EquipSkin(NormalSkin, resetEquipsSkin: true);
}
