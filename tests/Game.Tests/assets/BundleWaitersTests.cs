/*
 * Tests components that hold something back until their bundles are there: an object's appearance,
 * a button's screen, a template to instantiate, and a display of loading progress. Each test
 * drafts its objects, sets the fields and only then brings them in, mostly through Load with a
 * small scene called Cafe. Answer makes the bundles available, and Step gives the components
 * frames in which to notice.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>Scene objects that wait for bundles or show their progress.</summary>
public sealed class BundleWaitersTests : BundleTest
{
    private static AssetRequirementSet Breakfast => AssetRequirementSet.GetInstance("Breakfast")!;

    [Fact]
    public void An_object_appears_once_all_sets_that_it_needs_are_there()
    {
        var sign = SceneObject.Draft("Sign");
        // Two activators share one object, so it may appear only when both sets are there. While
        // the address is missing, even the requested Breakfast leaves it inactive.
        sign.AddComponent<AssetSetLoadedActivator>().m_AssetSet = Breakfast;
        // Not requested itself: it is found when the other bundle arrives.
        sign.AddComponent<AssetSetLoadedActivator>().m_AssetSet =
            new AssetRequirementSet { Name = "Drinks", assetSpecs = ["bundle_milk"] };
        Load(new TestScene("Cafe", () => [sign]));
        Assert.False(sign.IsActive);

        SceneObject.Create("keeper").AddComponent<BundleScheduler>().m_ScheduledSets = [Breakfast];
        Step(5);
        Assert.False(sign.IsActive);
        Answer();
        Step(10);
        Assert.True(sign.IsActive);

        // This object enters when its set has long been loaded, so it cannot rely on news of a
        // bundle and has to check for itself.
        var late = SceneObject.Draft("Late");
        late.AddComponent<AssetSetLoadedActivator>().m_AssetSet = Breakfast;
        late.Enter();
        Step(2);
        Assert.True(late.IsActive);
    }

    [Fact]
    public void A_button_opens_its_screen_only_when_the_bundles_are_there()
    {
        var canvas = CanvasDraft.Make("Canvas");
        var pusher = CanvasDraft.Box(canvas, "Eat").AddComponent<DLCScenePusher>();
        pusher.m_LoadButton = pusher.SceneObject.AddComponent<Button>();
        (pusher.m_RequiredBundleSet, pusher.m_SceneToPush) = (Breakfast, "bundle_table:Kitchen");
        Load(new TestScene("Cafe", () => [canvas]));

        // The first tap comes before the bundles are available and must leave Cafe as the only
        // scene.
        TestPopups.Tap("Eat");
        Assert.Equal("Cafe", string.Join(" ", Host.Scenes.All));
        Answer();
        // Only the pusher is switched off, not the button beside it. The tap therefore still finds
        // a working button, and it is the pusher that must not react.
        pusher.IsEnabled = false;
        TestPopups.Tap("Eat");
        Assert.Equal("Cafe", string.Join(" ", Host.Scenes.All));
        pusher.IsEnabled = true;
        TestPopups.Tap("Eat");
        Assert.Equal("Cafe Kitchen", string.Join(" ", Host.Scenes.All));
    }

    [Fact]
    public void A_template_out_of_a_bundle_lands_on_the_object_that_asked_for_it()
    {
        Answer();
        // The template gets a position of its own to show that it is dropped. The holder stands at
        // (5, 0, 0) and the tray ends there too; had it kept its offset, it would be at (6, 2, 3).
        Runtime.Bundles.BuiltIn.Load<SceneObject>("Prefabs/Tray")!.Transform.LocalPosition = new Vector3(1, 2, 3);
        var (tray, table, gone) = (Ask("Prefabs/Tray"), Ask("bundle_table", "Table"), Ask("bundle_table", "Table"));
        Load(new TestScene("Cafe", () => [tray, table, gone]));
        // This holder is destroyed while its table is still being loaded. Just one table may exist
        // in the end, under the holder that survived.
        gone.Destroy();
        Step(10);

        Assert.Equal(new Vector3(5, 0, 0), Host.Scenes.FindObject("Holder/Tray")!.Transform.Position);
        Assert.Equal(table, Assert.Single(Host.Scenes.FindAll<TableWithCup>()).SceneObject.Parent);

        static SceneObject Ask(string bundleOrName, string? name = null)
        {
            var holder = SceneObject.Draft("Holder");
            holder.Transform.LocalPosition = new Vector3(5, 0, 0);
            // A single argument names a built-in asset, and two name a bundle and an asset in it.
            holder.AddComponent<OnStartAsyncAssetLoader>().m_AssetChildToInstantiate =
                name is null ? new AssetPath(bundleOrName) : new AssetPath(bundleOrName, name);
            return holder;
        }
    }

    [Fact]
    public void Developers_see_which_bundles_are_still_to_open()
    {
        var canvas = CanvasDraft.Make("Canvas");
        var labels = Enumerable.Range(0, 7)
            .Select(_ => SceneObject.Draft("Label", canvas, new CanvasTransform()).AddComponent<Label>()).ToArray();
        var inspector = canvas.AddComponent<AssetSetLoaderInspector>();
        (inspector.m_LoaderNameText, inspector.m_NumPendingBundlesText, inspector.m_NumFailedBundlesText) =
            (labels[0], labels[1], labels[2]);
        (inspector.m_PendingBundlesText, inspector.m_LastResponseBundleText) = (labels[3], labels[4]);
        (inspector.m_LastResponseResultText, inspector.m_LastResponseBreadcrumbText) = (labels[5], labels[6]);
        Load(new TestScene("Cafe", () => [canvas]));
        Answer();
        // Bread and milk are opened in advance, so the loader below gets AlreadyOpen for them and
        // has to wait only for cups.
        Ask("bundle_bread");
        Ask("bundle_milk");
        Step(10);
        var shown = new List<string> { Read() };
        // Handlers run in the order in which they subscribed. The inspector came into the scene
        // earlier, so its labels are up to date when Read collects them.
        AssetSetLoader.OnLoadingUpdated += _ => shown.Add(Read());

        var loader = new AssetSetLoader { Name = "Meal", m_Bundles = ["bundle_bread", "bundle_milk", "bundle_cups"] };
        loader.Load(_ => { });
        Step(10);
        // A loader that starts while the inspector is disabled must not show up in it. Enabling it
        // again clears the labels, so the last row equals the first.
        inspector.IsEnabled = false;
        new AssetSetLoader { Name = "Nothing" }.Load(_ => { });
        inspector.IsEnabled = true;
        shown.Add(Read());

        // Columns follow the order of the labels: loader, pending count, failures, pending names,
        // then bundle, result and breadcrumb of the last response. The row with 0 of 3 occurs
        // twice because one update left the labels unchanged.
        Assert.Equal(
            [
                "|0 of 0|0|||Unknown|Unknown",
                "Meal|2 of 3|0|bundle_milk, bundle_cups|bundle_bread|Succeeded|AlreadyOpen",
                "Meal|1 of 3|0|bundle_cups|bundle_milk|Succeeded|AlreadyOpen",
                "Meal|0 of 3|0||bundle_cups|Succeeded|StreamingAssets",
                "Meal|0 of 3|0||bundle_cups|Succeeded|StreamingAssets",
                "|0 of 0|0|||Unknown|Unknown",
            ],
            shown);

        string Read() => string.Join('|', labels.Select(label => label.Text));
    }
}
