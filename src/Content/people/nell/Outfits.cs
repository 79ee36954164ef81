/*
 * Adds skins for Nell's own clothes to a skeleton, so that she can wear them like other items.
 * AddTo serves the normal figure and AddCloseUps a large one, and both begin with AddNormal. Each
 * call appends skins to the skeleton it is given, so call it once for each figure, after its
 * default skin is drawn.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Nell's default clothes, and the attachments that a figure of hers needs for others.</summary>
internal static class Outfits
{
    public static void AddTo(BundleDraft bundle, SkeletonData nell)
    {
        // The item refers to this skin and its pictures by name, so the skin has to be on the
        // skeleton first.
        var normal = AddNormal(nell);
        bundle.Add("outfit_harbour", new AvatarItemAsset
        {
            templateSkin = normal.Name,
            assetPieces =
            [
                .. normal.Pictures
                    .Where(picture => picture.Slot == nell.FindSlot(nameof(AvatarItemPieceSlotType.torso)))
                    .Select(picture => new AvatarItemAsset.AvatarItemPieceAsset
                    {
                        slotType = AvatarItemPieceSlotType.torso,
                        templateAttachmentName = picture.Name,
                        sprite = picture.Sprite,
                    }),
            ],
        });
    }

    /// <summary>Lets the close-up figure wear the same items in finer drawings.</summary>
    /// <param name="clothes">Finer drawings of all clothes.</param>
    public static void AddCloseUps(SkeletonData large, Artwork clothes)
    {
        // Collects her own torso and hat along with the pieces of all items, filed by slot and
        // sprite name.
        var finer = new SkeletonSkin { Name = AvatarEquipsComponent.FinerSkin };
        foreach (var picture in AddNormal(large).Pictures)
            Add(picture.Slot, picture.Sprite!);
        foreach (var item in Clothes.All)
        {
            // The slot is looked up by the name of the enum member, so both must be spelt alike.
            foreach (var piece in Clothes.PiecesOf(item, clothes))
                Add(large.FindSlot($"{piece.slotType}"), piece.sprite!);
        }
        large.Skins.Add(finer);

        void Add(int slot, Sprite sprite) =>
            finer.Set(new SkeletonPicture { Slot = slot, Name = sprite.Name, Sprite = sprite });
    }

    /// <summary>Adds the skin with her jersey and cap.</summary>
    private static SkeletonSkin AddNormal(SkeletonData nell)
    {
        var normal = new SkeletonSkin { Name = AvatarEquipsComponent.NormalSkin };
        int[] slots =
        [
            nell.FindSlot(nameof(AvatarItemPieceSlotType.torso)), nell.FindSlot(nameof(AvatarItemPieceSlotType.hatFront)),
        ];
        // Without a default skin this fails, as there is nothing to copy from.
        var drawn = nell.FindSkin("default")!.Pictures;
        foreach (var picture in drawn.Where(picture => slots.Contains(picture.Slot)))
            normal.Set(picture.With(picture.Sprite!));
        nell.Skins.Add(normal);
        return normal;
    }
}
