/*
 * Checks that a scene can load before the atlas its sprite comes from. The atlas and the scene are
 * saved in separate bundles, and loading the scene raises AtlasRequested with the atlas name and a
 * callback. Handing the opened atlas to that callback lets the waiting renderer show its sprite.
 */
namespace Marrowick.Engine.Tests;

public sealed class LateAtlasTests : EngineTest
{
    [Fact]
    public void A_sprite_appears_when_its_atlas_comes()
    {
        var texture = new Texture(4, 2, new PackedColour[8]);
        var atlas = new SpriteAtlas([new Sprite(texture, new Rect(0, 0, 4, 2), default) { Name = "hat" }]);
        var content = new ContentWriter();
        content.Bundle("bundle_hats").Add("hats", atlas);
        // Without this, the shop bundle would depend on the hats bundle; the manifest check below
        // expects no dependencies.
        content.BindLate(atlas);
        var shop = SceneObject.Draft("Shop");
        shop.AddComponent<SpriteRenderer>().Sprite = atlas.Find("hat");
        content.Bundle("bundle_shop").AddScene("Shop", shop);
        content.Save(Host.Folders.Cache);
        Host.Bundles.OpenNow(Path.Combine(Host.Folders.Cache, "bundle_shop"));
        (string Name, Action<SpriteAtlas?> Take)? request = null;
        Host.Bundles.AtlasRequested += (name, take) => request = (name, take);

        var manifest = Host.Bundles.OpenNow(Path.Combine(Host.Folders.Cache, BundleManifest.BundleName))!;
        Assert.Empty(manifest.Load<BundleManifest>(BundleManifest.AssetName)!.DependenciesOf("bundle_shop")!);
        Host.Scenes.Load("Shop");
        Step(2);
        var hat = Host.Scenes.Active!.Find<SpriteRenderer>()!;
        Assert.Equal(("hats", 0.01f), (request!.Value.Name, hat.Bounds.Max.X));

        // A null answer does not use up the request, and taking the same atlas twice does no harm.
        request.Value.Take(null);
        var opened = Host.Bundles.OpenNow(Path.Combine(Host.Folders.Cache, "bundle_hats"))!;
        request.Value.Take(opened.Load<SpriteAtlas>("hats"));
        request.Value.Take(opened.Load<SpriteAtlas>("hats"));

        // The sprite of 4 by 2 pixels measures 0.04 by 0.02, a hundred pixels to the unit; before,
        // the width was 0.01.
        Assert.Equal((0.04f, 0.02f), (hat.Bounds.Max.X, hat.Bounds.Max.Y));
        Host.Bundles.Close(opened, withObjects: true);
        Assert.True(hat.Sprite == null);
    }
}
