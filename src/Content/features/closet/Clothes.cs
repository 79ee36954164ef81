using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Clothes that Nell can wear besides her default ones. Their parts are drawings: an outfit has a torso from all sides,
/// a lap for sitting, and limbs; anything else is one drawing for each side from which it is visible.
/// </summary>
internal static class Clothes
{
    /// <summary>Names as in the configuration; the names of the drawings begin with them.</summary>
    public static readonly (string Name, AvatarEquipType Type)[] All =
    [
        ("oilskin", AvatarEquipType.kOutfit), ("souwester", AvatarEquipType.kHat),
        ("pizza", AvatarEquipType.kOutfit), ("chef", AvatarEquipType.kHat),
        ("blazer", AvatarEquipType.kOutfit), ("captain", AvatarEquipType.kHat),
        ("sunglasses", AvatarEquipType.kMask), ("anchors", AvatarEquipType.kEarrings),
        ("wings", AvatarEquipType.kBack), ("lantern", AvatarEquipType.kOutfit),
    ];

    /// <summary>Slots of an outfit, with the names of the figure's attachments and of the drawings.</summary>
    private static readonly (AvatarItemPieceSlotType Slot, string Place, string Drawing)[] s_Outfit =
    [
        (AvatarItemPieceSlotType.torso, "torso", "torso"),
        (AvatarItemPieceSlotType.torso, "torso-side", "torso-side"),
        (AvatarItemPieceSlotType.torso, "torso-b", "torso-b"),
        (AvatarItemPieceSlotType.skirtLoose, "lap", "lap"),
        (AvatarItemPieceSlotType.arm1, "arm1", "arm-upper"),
        (AvatarItemPieceSlotType.arm2, "arm2", "arm-upper"),
        (AvatarItemPieceSlotType.forearm1, "forearm1", "arm-lower"),
        (AvatarItemPieceSlotType.forearm2, "forearm2", "arm-lower"),
        (AvatarItemPieceSlotType.thigh1, "thigh1", "leg-upper"),
        (AvatarItemPieceSlotType.thigh2, "thigh2", "leg-upper"),
        (AvatarItemPieceSlotType.calf1, "calf1", "leg-lower"),
        (AvatarItemPieceSlotType.calf2, "calf2", "leg-lower"),
    ];

    public static IEnumerable<AvatarItemAsset.AvatarItemPieceAsset> PiecesOf(
        (string Name, AvatarEquipType Type) item, Artwork art) =>
        from piece in PlacesOf(item.Type)
        let drawing = $"{item.Name}-{piece.Drawing}"
        where art.Has(drawing)
        select new AvatarItemAsset.AvatarItemPieceAsset
        {
            slotType = piece.Slot, templateAttachmentName = piece.Place, sprite = art.SpriteOf(drawing),
        };

    public static AvatarItemAsset Make((string Name, AvatarEquipType Type) item, Artwork art) => new()
    {
        templateSkin = SkinOf(item.Type),
        avatarEquipType = item.Type,
        assetPieces = [.. PiecesOf(item, art)],
    };

    /// <summary>Skin of the figure that has an attachment for this type.</summary>
    private static string SkinOf(AvatarEquipType type) => $"{type}"[1..];

    private static (AvatarItemPieceSlotType Slot, string Place, string Drawing)[] PlacesOf(AvatarEquipType type) =>
        type switch
        {
            AvatarEquipType.kHat => FromAllSides(AvatarItemPieceSlotType.hatFront, "hat"),
            AvatarEquipType.kMask => FromAllSides(AvatarItemPieceSlotType.mask, "mask"),
            AvatarEquipType.kEarrings => FromAllSides(AvatarItemPieceSlotType.earring1, "earring"),
            AvatarEquipType.kBack => FromAllSides(AvatarItemPieceSlotType.cape, "cape"),
            AvatarEquipType.kShoes =>
                [(AvatarItemPieceSlotType.foot1, "foot1", "shoe"), (AvatarItemPieceSlotType.foot2, "foot2", "shoe")],
            _ => s_Outfit,
        };

    private static (AvatarItemPieceSlotType Slot, string Place, string Drawing)[] FromAllSides(
        AvatarItemPieceSlotType slot, string drawing) =>
        [(slot, $"{slot}", drawing), (slot, $"{drawing}-side", $"{drawing}-side"), (slot, $"{drawing}-b", $"{drawing}-b")];
}
