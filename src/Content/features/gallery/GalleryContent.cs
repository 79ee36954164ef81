/*
 * Fills the bundle_gallery bundle with demonstration scenes. Add gathers the shared inputs first
 * (the bundle draft, the artwork and the effects), then hands them to one scene builder after
 * another. The builders receive the same draft, so their results end up together in one bundle.
 * Two of them also take Nell's skeleton, which is fetched from NellContent through the build.
 */
namespace Marrowick.Content;

/// <summary>Scenes for developers that show all building blocks.</summary>
internal sealed class GalleryContent() : FeatureContent("gallery")
{
    public override void Add(ContentBuild build)
    {
        var (gallery, kit, furniture) = (build.Bundle("bundle_gallery"), build.Kit, build.Art("diner/things"));
        var (effects, art) = (new Effects(build.Art("effects")), build.Art(Name));
        // Made before the builders run, because those that show a buoy share this one skeleton
        // instead of adding their own.
        var buoy = gallery.Add("gallery_buoy", GalleryThings.MakeBuoy(art));
        new GalleryScene(gallery, kit).Add();
        new GalleryLoadingScene(gallery, kit).Add();
        new GalleryListsScene(gallery, kit).Add();
        new GallerySwitchesScene(gallery, kit).Add();
        new GalleryPopupsScene(gallery, kit).Add();
        new GalleryWidgetsScene(gallery, build).Add();
        new GallerySoundsScene(gallery, kit, furniture, build.Get<NellContent>().Skeleton).Add();
        new GalleryFiguresScene(gallery, kit, furniture, effects, buoy).Add();
        new GalleryEffectsScene(gallery, kit, furniture, effects).Add();
        new GalleryScreensScene(gallery, kit, art, furniture, effects, buoy).Add();
        new GalleryTownScene(gallery, build, buoy).Add();
        new GalleryCutscenesScene(gallery, build, buoy).Add();
        new GalleryPartsScene(gallery, kit, art, furniture, buoy, effects).Add();
        new GalleryReactionsScene(gallery, kit, buoy).Add();
        new GalleryEngineScene(gallery, kit, art, build.Get<NellContent>().Skeleton).Add();
    }
}
