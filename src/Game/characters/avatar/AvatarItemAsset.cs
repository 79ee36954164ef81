using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Appearance of an item on Nell.</summary>
public sealed class AvatarItemAsset : DataAsset
{
    /// <summary>Skin of her skeleton that defines position and size of the pieces.</summary>
    public string templateSkin = "";

    public AvatarEquipType avatarEquipType;

    /// <summary>Accessory categories that cannot be worn with it.</summary>
    public List<AvatarEquipType> equipTypesDisabled = [];

    public List<AvatarItemPieceAsset> assetPieces = [];

    /// <summary>Returns true when the two cannot be worn together.</summary>
    public bool Displaces(AvatarItemAsset other) => avatarEquipType == other.avatarEquipType
        || equipTypesDisabled.Contains(other.avatarEquipType) || other.equipTypesDisabled.Contains(avatarEquipType);

    /// <summary>Sprite that replaces one picture of the template skin.</summary>
    public sealed class AvatarItemPieceAsset
    {
        public AvatarItemPieceSlotType slotType;
        public string templateAttachmentName = "";
        public Sprite? sprite;
    }
}
