/*
 * Lays out a grid for looking over the clothes: a column for each look in s_Looks and a row for
 * each movement. Add places the figures and stores the scene, while AddNell sets up one figure and
 * turns the names of its clothes into assets from the given dictionary.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>All clothes on Nell: from the front, walking, and from behind.</summary>
internal sealed class ClothesGallery(ContentBuild build, IReadOnlyDictionary<string, AvatarItemAsset> clothes)
{
    /// <summary>
    /// The empty look leaves her in her default clothes. A name missing from the dictionary makes
    /// the lookup in AddNell throw.
    /// </summary>
    private static readonly string[][] s_Looks =
    [
        [], ["oilskin", "souwester"], ["pizza", "chef"], ["blazer", "captain", "sunglasses", "anchors"],
        ["lantern", "wings"],
    ];

    private static readonly string[] s_Movements = [NellContent.Idle, "TravelingFastSide", "TravelingFastBack", "Sitting"];

    public void Add()
    {
        var screen = Pane.Screen("GalleryClothes", build.Kit);
        screen.Shade(new Rect(-800, -500, 3200, 2000), Palette.Sea);
        // Columns are at 170, 485 and so on to 1430, rows at 245 to 980.
        for (var look = 0; look < s_Looks.Length; look++)
        {
            for (var i = 0; i < s_Movements.Length; i++)
                AddNell(screen.Point("Nell", 170 + look * 315, 245 + i * 245, 0.84f), s_Looks[look], s_Movements[i]);
        }
        build.Bundle("bundle_gallery").AddScene("GalleryClothes", screen.Object);
    }

    private void AddNell(Pane place, string[] worn, string movement)
    {
        var figure = place.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().Skeleton, false);
        (figure.StartingAnimation, figure.StartingLoop) = (movement, true);
        place.Object.AddComponent<ManualAvatarEquipsComponent>();
        place.Object.AddComponent<GalleryClothes>().m_Items = [.. worn.Select(name => clothes[name])];
    }
}
