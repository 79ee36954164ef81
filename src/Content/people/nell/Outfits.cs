using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// What Nell can wear. An outfit is her torso from all sides; the first is the one that she is drawn in.
/// </summary>
internal static class Outfits
{
    private const string Slot = "torso";

    public static void AddTo(BundleDraft bundle, SkeletonData nell)
    {
        var normal = AddNormal(nell);
        bundle.Add("outfit_harbour", new AvatarItemAsset
        {
            templateSkin = normal.Name,
            assetPieces =
            [
                .. normal.Pictures.Select(picture => new AvatarItemAsset.AvatarItemPieceAsset
                {
                    slot = Slot, templateAttachmentName = picture.Name, sprite = picture.Sprite,
                }),
            ],
        });
    }

    /// <summary>For the figure that is seen from close by: it wears the same items in finer drawings.</summary>
    public static void AddCloseUps(SkeletonData large)
    {
        var finer = new SkeletonSkin { Name = AvatarEquipsComponent.FinerSkin };
        foreach (var picture in AddNormal(large).Pictures)
        {
            finer.Set(new SkeletonPicture
            {
                Slot = picture.Slot, Name = picture.Sprite!.Name, Sprite = picture.Sprite,
            });
        }
        large.Skins.Add(finer);
    }

    private static SkeletonSkin AddNormal(SkeletonData nell)
    {
        var normal = new SkeletonSkin { Name = AvatarEquipsComponent.NormalSkin };
        var drawn = nell.FindSkin("default")!.Pictures;
        foreach (var picture in drawn.Where(picture => picture.Slot == nell.FindSlot(Slot)))
            normal.Set(picture.With(picture.Sprite!));
        nell.Skins.Add(normal);
        return normal;
    }
}
