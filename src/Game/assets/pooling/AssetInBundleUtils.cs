/*
 * Keeps the pooled atlases in step with the selected venue, chapter and event. Setup subscribes
 * the three Load methods to the selection events. Each turns the previous and next selection into
 * ids, looks up their paths in tables and ends in ChangeSpriteAtlasPoolPaths, which drops what is
 * no longer needed and requests the rest from the pooler. The lookups of single paths return a
 * default, invalid path for "none", which the later steps skip.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Caches the atlases of the selected place, and releases those of the previous one.</summary>
public static class AssetInBundleUtils
{
    public static void Setup(AssetPooler assetPooler)
    {
        AddSpriteAtlasDependencies(assetPooler);
        // Each handler is removed before it is added, so a repeated Setup leaves one subscription.
        // Removing a handler that is not there does nothing.
        LevelSelectionController.OnVenueChanged -= LoadVenueSpriteAtlases;
        LevelSelectionController.OnVenueChanged += LoadVenueSpriteAtlases;
        LevelSelectionController.OnVenueChapterChanged -= LoadEpisodeVenueSpriteAtlases;
        LevelSelectionController.OnVenueChapterChanged += LoadEpisodeVenueSpriteAtlases;
        LevelSelectionController.OnLTEventInstanceSelectionChanged -= LoadNIPEventInstanceSpriteAtlases;
        LevelSelectionController.OnLTEventInstanceSelectionChanged += LoadNIPEventInstanceSpriteAtlases;
    }

    /// <summary>Registers atlases that do not have the name of their bundle.</summary>
    public static void AddSpriteAtlasDependencies(AssetPooler assetPooler)
    {
        assetPooler.Atlases.AddDependency(AssetInBundle.kInGameBundle, AssetInBundle.kInGameUiAtlasName);
        assetPooler.Atlases.AddDependency("bundle_boosts", AssetInBundle.kBoostsAtlasName);
    }

    /// <summary>Returns "venue_3_atlas" for "bundle_venue_3".</summary>
    public static string? GetAtlasName(string? bundleName) => AssetPooler.Instance.GetAtlasName(bundleName);

    public static Sprite? GetSprite(string bundleName, string spriteName) =>
        AssetPooler.Instance.GetSprite(bundleName, spriteName);

    public static void LoadVenueSpriteAtlases(Venue? previousVenue, Venue? nextVenue)
    {
        // -1 stands for no venue, so the first selection has nothing to release and clearing the
        // selection has nothing to load.
        var (previous, next) = (previousVenue?.id ?? -1, nextVenue?.id ?? -1);
        ChangeSpriteAtlasPool(previous, next, AssetInBundle.kVenueSpriteAtlases);
        ChangeSpriteAtlasPool(previous, next, AssetInBundle.kVenueStoreSpriteAtlases);
        ChangeCookingCommonAtlas(previousVenue, nextVenue);
    }

    public static void LoadEpisodeVenueSpriteAtlases(Chapter? previousChapter, Chapter? nextChapter)
    {
        var (previous, next) = (IdOf(previousChapter), IdOf(nextChapter));
        ChangeSpriteAtlasPools(previous, next, AssetInBundle.kEpisodeLevelVenueSpriteAtlases);
        ChangeSpriteAtlasPools(previous, next, AssetInBundle.kEpisodeLevelVenueStoreSpriteAtlases);

        // A chapter of another type counts as none. Going from an episode to a cooking chapter
        // therefore releases the episode's atlases and requests no new ones here.
        static int IdOf(Chapter? chapter) => chapter is { type: ChapterType.Episode } ? chapter.venueId : -1;
    }

    public static void LoadNIPEventInstanceSpriteAtlases(
        LTEventInstance? previousInstance, LTEventInstance? nextInstance)
    {
        var (previous, next) = (IdOf(previousInstance), IdOf(nextInstance));
        ChangeSpriteAtlasPools(previous, next, AssetInBundle.kNIPEventSpriteAtlases);
        ChangeSpriteAtlasPools(previous, next, AssetInBundle.kNIPEventVenueStoreSpriteAtlases);

        static int IdOf(LTEventInstance? instance) => instance?.chapterPath.venueId ?? -1;
    }

    /// <summary>
    /// An id without an entry gives a default path. It is invalid, so it is neither removed nor
    /// requested.
    /// </summary>
    public static void ChangeSpriteAtlasPool(int prevVenueId, int nextVenueId, Dictionary<int, AssetPath> atlasPaths) =>
        ChangeSpriteAtlasPoolPath(
            atlasPaths.GetValueOrDefault(prevVenueId), atlasPaths.GetValueOrDefault(nextVenueId));

    /// <summary>
    /// An id without an entry gives null instead of an array, which is replaced by an empty one so
    /// that the loops below have nothing to do.
    /// </summary>
    public static void ChangeSpriteAtlasPools(
        int prevVenueId, int nextVenueId, Dictionary<int, AssetPath[]> atlasPaths) =>
        ChangeSpriteAtlasPoolPaths(
            atlasPaths.GetValueOrDefault(prevVenueId) ?? [], atlasPaths.GetValueOrDefault(nextVenueId) ?? []);

    public static void ChangeSpriteAtlasPoolPath(AssetPath previousPath, AssetPath nextPath) =>
        ChangeSpriteAtlasPoolPaths([previousPath], [nextPath]);

    /// <summary>
    /// Venues with cooking share one path. Moving between two of them keeps the atlas, and moving
    /// on to a venue without a cooking chapter removes it.
    /// </summary>
    public static void ChangeCookingCommonAtlas(Venue? previousVenue, Venue? nextVenue) =>
        ChangeSpriteAtlasPoolPath(GetCookingCommonAtlasPath(previousVenue), GetCookingCommonAtlasPath(nextVenue));

    /// <summary>Returns an invalid path for a venue without cooking.</summary>
    public static AssetPath GetCookingCommonAtlasPath(Venue? venue) =>
        venue?.chapters.Values.Any(static chapter => chapter.type == ChapterType.Cooking) == true
            ? AssetInBundle.kVenueCookingCommonArtAtlas
            : default;

    /// <summary>Returns an invalid path for a supply without its own template.</summary>
    public static AssetPath GetSupplyPreparedPrefab(int supplyId) =>
        AssetInBundle.kCustomSupplyPreparedPrefabs.GetValueOrDefault(supplyId);

    /// <summary>Returns the path, or the entity's override for it.</summary>
    public static AssetPath DoAssetPathOverrides(GameEntity? atEntity, AssetPath assetPath) =>
        atEntity is { hasAssetOverrides: true }
            ? atEntity.assetOverrides.GetOverridenPath(assetPath.bundle ?? "", assetPath.name ?? "")
            : assetPath;

    /// <summary>
    /// Releases old atlases before requesting new ones. With previous bundles A and B and next
    /// bundles B and C, A is removed, B stays and C is requested.
    /// </summary>
    private static void ChangeSpriteAtlasPoolPaths(AssetPath[] previousPaths, AssetPath[] nextPaths)
    {
        var pooler = AssetPooler.Instance;
        foreach (var previous in previousPaths)
        {
            // Only bundles are compared, because an atlas is removed by its bundle alone. Without
            // this check, an atlas that is still needed would be dropped and loaded again.
            if (previous.IsValid && !Array.Exists(nextPaths, next => next.bundle == previous.bundle))
                pooler.Atlases.Remove(previous.bundle!);
        }
        var loader = DLCController.Instance.BundleQueue.BundleLoader;
        // An atlas that was kept above is not loaded twice, as PoolSpriteAtlas ignores those
        // already in the pool.
        foreach (var next in nextPaths)
        {
            // Not every possible appearance exists.
            if (next.IsValid && loader.Manifest != null && loader.BundleExists(next.bundle))
                pooler.PoolSpriteAtlas(next.bundle!, next.name!);
        }
    }
}
