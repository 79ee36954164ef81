/*
 * Shows two recycling rows, one of badges and one of flags, and a dish that a button changes.
 * GalleryPictures gets the rows with the asset paths of their pictures, and the flags are drawn
 * here and put into the gallery's bundle.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class RowSample() : WidgetSample("Pictures in a row")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var gallery = build.Bundle("bundle_gallery");
        var rules = card.Object.AddComponent<GalleryPictures>();

        // The row comes with one cell, which is furnished here once as the pattern for its cells.
        var (badges, badge) = card.RecyclingRow<ImageTextReusableCell>(new Rect(24, 54, 324, 92), width: 92, gap: 12);
        badge.Fill("tile");
        badge.Behaviour.m_Image = badge.LatePicture(new Rect(16, 14, 60, 60)).m_NewImageSlot;
        badge.Behaviour.m_Text = badge.Pill("1", 94, 70);
        (rules.m_Badges, rules.m_BadgePaths) =
            (badges, [new("bundle_icons", "nip_project_point_1"), new("bundle_icons", "stars_nip1")]);

        var (flags, flag) = card.RecyclingRow<ImageReusableCell>(new Rect(24, 164, 200, 60), width: 84, gap: 12);
        flag.Behaviour.m_Image = flag.Part("Flag", new Rect(0, 0, 84, 60)).Object.AddComponent<Image>();
        (rules.m_Flags, rules.m_FlagPaths) =
            (flags, [AddFlag("teal", Palette.Teal), AddFlag("coral", Palette.Coral)]);

        rules.m_Dish = card.Picture("dish-soup", 292, 186, 0.6f);
        rules.m_Dishes = gallery.Add(
            "gallery_dishes", new SpriteArray { m_Sprites = GalleryListsScene.DishesOf(build.Kit) });
        card.TealButton("Next", new Rect(238, 232, 110, 48)).Clicked.Calls(rules, r => r.ShowNextDish);

        AssetPath AddFlag(string name, Colour colour)
        {
            const int width = 42, height = 30;
            // Dividing by the width gives the row, and by 10 the band. Rows 10 to 19 give 1 and
            // turn white, so the flag has three equal stripes: pixel 419 is still coloured and 420
            // is white.
            gallery.Add($"gallery_flag_{name}", new Texture(width, height,
                [.. Enumerable.Range(0, width * height).Select(i => i / width / 10 == 1 ? Colour.White : colour)]));
            // Must repeat the name under which the texture was added.
            return new AssetPath(gallery.Name, $"gallery_flag_{name}");
        }
    }
}
