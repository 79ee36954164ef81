using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The clothes that Nell is drawn in, and what a figure of hers needs to wear others.</summary>
internal static class Outfits
{
    public static void AddTo(BundleDraft bundle, SkeletonData nell)
    {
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

    /// <summary>For the figure that is seen from close by: it wears the same items in finer drawings.</summary>
    /// <param name="clothes">The finer drawings of all that she can wear.</param>
    public static void AddCloseUps(SkeletonData large, Artwork clothes)
    {
        var finer = new SkeletonSkin { Name = AvatarEquipsComponent.FinerSkin };
        foreach (var picture in AddNormal(large).Pictures)
            Add(picture.Slot, picture.Sprite!);
        foreach (var item in Clothes.All)
        {
            foreach (var piece in Clothes.PiecesOf(item, clothes))
                Add(large.FindSlot($"{piece.slotType}"), piece.sprite!);
        }
        large.Skins.Add(finer);

        void Add(int slot, Sprite sprite) =>
            finer.Set(new SkeletonPicture { Slot = slot, Name = sprite.Name, Sprite = sprite });
    }

    /// <summary>Her jersey and her cap.</summary>
    private static SkeletonSkin AddNormal(SkeletonData nell)
    {
        var normal = new SkeletonSkin { Name = AvatarEquipsComponent.NormalSkin };
        int[] slots =
        [
            nell.FindSlot(nameof(AvatarItemPieceSlotType.torso)), nell.FindSlot(nameof(AvatarItemPieceSlotType.hatFront)),
        ];
        var drawn = nell.FindSkin("default")!.Pictures;
        foreach (var picture in drawn.Where(picture => slots.Contains(picture.Slot)))
            normal.Set(picture.With(picture.Sprite!));
        nell.Skins.Add(normal);
        return normal;
    }
}
