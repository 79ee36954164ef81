/*
 * Puts skins on skeleton figures and builds atlases and skeleton data at runtime. Both SetSkin
 * overloads go through WearSkin, which initialises a host that has no skeleton yet and then lets
 * TrySetSkin look the skin up and assign it. The atlas overload that takes textures makes one
 * material per page and passes them on to the overload that takes materials.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Skins of figures, and figures created at runtime.</summary>
public static partial class SkeletonUtils
{
    /// <returns>Whether the figure has the skin, which it now wears.</returns>
    public static bool TrySetSkin(ISkeletonHost? animation, string? skin)
    {
        if (!Live.Exists(animation) || string.IsNullOrEmpty(skin) || animation.Skeleton is not { } skeleton
            || skeleton.Data.FindSkin(skin) is not { } found)
            return false;
        // An unknown name has returned above, so the figure keeps its old skin. The slots are
        // reset only after the assignment, with the new skin in place.
        skeleton.Skin = found;
        skeleton.ResetSlots();
        return true;
    }

    public static void SetSkin(SkeletonAnimation animation, string? skin)
    {
        // InitialSkin is stored only on success, which also rules out null and empty names.
        if (WearSkin(animation, skin))
            animation.InitialSkin = skin!;
    }

    public static void SetSkin(SkeletonGraphic graphic, string? skin)
    {
        if (WearSkin(graphic, skin))
            graphic.InitialSkin = skin!;
    }

    public static SkeletonAtlas CreateAtlasAsset(string atlasText, IEnumerable<Material> materials, bool initialize)
    {
        // Copying the materials runs the deferred page lookup of the other overload, so its
        // exception for a missing texture surfaces here.
        var atlas = new SkeletonAtlas { Text = atlasText, Materials = [.. materials] };
        if (initialize)
            _ = atlas.Sprites;
        return atlas;
    }

    /// <param name="textures">Matched to the atlas pages by name, ignoring case.</param>
    /// <param name="shader">Null for the default shader.</param>
    public static SkeletonAtlas CreateAtlasAsset(
        string atlasText, IReadOnlyList<Texture> textures, Shader? shader, bool initialize) =>
        CreateAtlasAsset(
            atlasText,
            SkeletonAtlas.PagesIn(atlasText)
                .Select(page => new Material(page, shader ?? default) { Texture = FindPage(page, textures) }),
            initialize);

    public static SkeletonData CreateSkeletonDataAsset(
        TextAsset skeletonDataFile, SkeletonAtlas atlasAsset, bool initialize, float scale) =>
        CreateSkeletonDataAsset(skeletonDataFile, [atlasAsset], initialize, scale);

    public static SkeletonData CreateSkeletonDataAsset(
        TextAsset skeletonDataFile, IReadOnlyList<SkeletonAtlas> atlasAssets, bool initialize, float scale)
    {
        var data = SkeletonData.FromText(skeletonDataFile.Text, atlasAssets, scale);
        if (initialize)
            data.Read();
        return data;
    }

    private static Texture FindPage(string name, IEnumerable<Texture> textures)
    {
        foreach (var texture in textures)
        {
            if (texture.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                return texture;
        }
        throw new ArgumentException("Could not find matching atlas page in the texture array.");
    }

    /// <summary>
    /// TrySetSkin fails without a skeleton, hence the initialisation first. A host that has one is
    /// not initialised again.
    /// </summary>
    private static bool WearSkin(ISkeletonHost host, string? skin)
    {
        if (host.Skeleton is null)
            host.Initialise(overwrite: true);
        return TrySetSkin(host, skin);
    }
}
