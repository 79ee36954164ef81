using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How one item looks on the avatar.</summary>
public sealed class AvatarItemAsset : DataAsset
{
    /// <summary>The skin of her skeleton that says where the pieces go and how large they are.</summary>
    public string templateSkin = "";

    public AvatarEquipType avatarEquipType;

    /// <summary>Accessories that cannot be worn with it.</summary>
    public List<AvatarEquipType> equipTypesDisabled = [];

    public List<AvatarItemPieceAsset> assetPieces = [];

    /// <summary>The two cannot be worn together.</summary>
    public bool Displaces(AvatarItemAsset other) => avatarEquipType == other.avatarEquipType
        || equipTypesDisabled.Contains(other.avatarEquipType) || other.equipTypesDisabled.Contains(avatarEquipType);

    /// <summary>A sprite in place of one picture of the template skin.</summary>
    public sealed class AvatarItemPieceAsset
    {
        public AvatarItemPieceSlotType slotType;
        public string templateAttachmentName = "";
        public Sprite? sprite;
    }
}
