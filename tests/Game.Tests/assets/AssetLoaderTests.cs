/*
 * Checks how asset requests are answered: in a later frame, with the asset or with null, and not
 * at all once aborted. The tests prepare the bundles, make their requests and then step the
 * engine, comparing counters, events and callbacks before and after. The last test uses the
 * library loader beneath the game's own, because its callback passes a handle that can be
 * unloaded.
 */
using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game.Tests;

public sealed class AssetLoaderTests : BundleTest
{
    private static AssetLoader Loader => DLCController.Instance.AssetLoader;

    [Fact]
    public void An_asset_comes_out_of_its_bundle_in_a_later_frame()
    {
        var isBusy = new List<bool>();
        Loader.OnCachedBundleAssetsLoading += isBusy.Add;
        Answer();
        SceneObject? table = null;
        TextAsset? price = null;
        SceneObject? tray = null;
        Loader.LoadAsync<SceneObject>(
            new("bundle_table", "Table"), (_, loaded) => table = loaded, instantiateIfPrefab: true);
        Loader.LoadAsync<SceneObject>(new("Prefabs/Tray"), (_, loaded) => tray = loaded);
        // Even this call has no asset yet when it returns, as the null check below shows; its
        // callback comes during the steps like the others.
        Loader.LoadImmediatelyOrAsync<TextAsset>(new("bundle_bread", "Price"), (_, loaded) => price = loaded);
        // The three requests are spread over two counters, two in the first and one in the second.
        Assert.Equal((2, 1), (Loader.NumAssetsLoading, Loader.NumCachedBundleAssetsLoading));
        Assert.True(table == null && price == null && tray == null);
        Step(8);

        Assert.Equal(("3", "Table", "Tray"), (price!.Text, table!.Name, tray!.Name));
        // The table was requested with instantiateIfPrefab and is a live clone; the tray was not
        // and is the template itself.
        Assert.Equal((ObjectStage.Live, ObjectStage.Template), (table.Stage, tray.Stage));
        Assert.Equal(0, Loader.NumAssetsLoading);
        // The event reports a change of state: once when loading begins and once when it is over.
        Assert.Equal([true, false], isBusy);
    }

    [Fact]
    public void An_asset_that_cannot_be_had_is_answered_too()
    {
        Damage("bundle_milk");
        Answer();
        ExpectError("bundle_milk cannot be opened");
        ExpectError("Failed to load bundle at");
        ExpectError("Failed to load asset with id [bundle_bread/Butter]");
        ExpectError("Failed to load asset with id [bundle_bread/]");
        ExpectError("Bundle does not exist with name [bundle_wine]");
        // Collects from two sources: the callbacks add "path True" when they get null, and
        // OnLoadFailed adds "path is missing".
        var missing = new List<string>();
        Loader.OnLoadFailed += path => missing.Add($"{path} is missing");
        AssetPath[] paths =
        [
            new("bundle_milk", "Price"), new("bundle_bread", "Butter"), new("bundle_bread", null),
            new("bundle_wine", "Price"),
        ];
        foreach (var path in paths)
            Loader.LoadAsync<TextAsset>(path, (asked, loaded) => missing.Add($"{asked} {loaded == null}"));
        Step(10);

        // Every request gets its callback, but OnLoadFailed is raised only where the bundle opened
        // and the asset was not in it. A damaged or unknown bundle gives the callback alone.
        // Sorting makes the comparison independent of the order in which requests end.
        Assert.Equal(
            [
                "bundle_bread:<no_asset> True", "bundle_bread:<no_asset> is missing",
                "bundle_bread:Butter True", "bundle_bread:Butter is missing",
                "bundle_milk:Price True", "bundle_wine:Price True",
            ],
            missing.Order(StringComparer.Ordinal));
        Assert.Equal(0, Loader.NumAssetsLoading);
    }

    [Fact]
    public void An_asset_can_be_given_up_and_given_back()
    {
        Answer();
        var library = DLCController.Instance.PellidorDLCSystems.AssetLoader;
        var path = new AssetPath("bundle_table", "Table");
        var wasAborted = false;
        AssetHandle? handle = null;
        // Aborted before any frame has passed, so the abort callback runs, the handle does not
        // arrive and the bundle does not stay in the queue.
        library.LoadAssetAsync(path.GetFullPathString(), null, persistent: false, instantiateIfPrefab: true, loaded => handle = loaded)
            .Abort(() => wasAborted = true);
        Step(5);
        Assert.True(wasAborted && handle is null && Queue.Get("bundle_table") is null);

        // The same request once more, to show that an abort does not block later ones.
        library.LoadAssetAsync(path.GetFullPathString(), null, persistent: false, instantiateIfPrefab: true, loaded => handle = loaded);
        Step(5);
        // Kept in a local, because the handle gives null after unloading while the test still has
        // to see that the clone itself is gone.
        var table = handle!.GetAsset<SceneObject>();
        Assert.NotNull(table);
        library.UnloadAsset(handle);
        Step();
        Assert.False(Live.Exists(table));
        Assert.Null(handle.GetAsset<SceneObject>());
        Assert.Null(Queue.Get("bundle_table"));
    }
}
