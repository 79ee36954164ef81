/*
 * Tests how scheduled sets of bundles reach the player: the error panel, the retries behind it and
 * the progress bar. The constructor loads a first scene and creates a keeper object that carries
 * the error handling; Open then adds a scheduler to that keeper. Failures are made with Damage and
 * ended by the action it returns, after which the tests only let frames pass and expect recovery
 * without a tap.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class BundleSchedulerTests : BundleTest
{
    private readonly SceneObject m_Keeper;

    public BundleSchedulerTests()
    {
        Host.Scenes.Sources.Add(new TestScenes { [GameScenes.First] = typeof(Transform) });
        Host.Scenes.Load(GameScenes.First);
        Step();
        m_Keeper = SceneObject.Create("keeper");
        m_Keeper.AddComponent<OnBundleErrorPrefabInstantiator>();
    }

    /// <summary>
    /// Looked up anew at each use, and only valid once a panel exists, as a missing one is not
    /// handled.
    /// </summary>
    private static BundleErrorView Panel => Runtime.Scenes.Find<BundleErrorView>()!;

    [Fact]
    public void A_bundle_that_fails_is_told_to_the_player_once_and_comes_when_it_can()
    {
        // Breakfast needs bread and table, and table needs cups. Damaging cups therefore fails
        // table alone, and bread still opens.
        var mend = Damage("bundle_cups");
        ExpectError("bundle_cups cannot be opened");
        ExpectErrors("Failed to load bundle at");
        ExpectError("bundle_table: Error loading bundle.");
        ExpectError("There is no dialog");
        Open("Breakfast");
        Answer();
        Step(5);
        Assert.True(Queue.IsOpened("bundle_bread"));
        Assert.True(Panel.GetVisible());

        // The file is still damaged, so the retry fails and the panel is there again, or still,
        // after 20 frames.
        TestPopups.Tap("Retry", frames: 20);
        Assert.True(Panel.GetVisible());

        // The dialog about the lost connection comes first, and this one returns afterwards.
        HttpUtils.DisplayErrorDialog(new HttpRequest(default, "call", false, null, null), 0, "");
        Step(15);
        Assert.False(Panel.GetVisible());
        HttpUtils.Reset();
        Step(15);
        Assert.True(Panel.GetVisible());

        // It retries in the background without showing the dialog again.
        TestPopups.Tap("Later", frames: 60);
        Assert.False(Panel.GetVisible());
        mend();
        // No button is tapped after the file is restored, so the opening can only come from a
        // retry in the background.
        Step(40);
        Assert.True(Queue.IsOpened("bundle_table"));
    }

    [Fact]
    public void A_lost_list_of_bundles_is_looked_for_until_it_is_there()
    {
        // Without the list no bundle can be found at all, so here the panel appears for the list
        // and must also vanish by itself once the list has been read.
        var mend = Damage(BundleManifest.BundleName, isMissing: true);
        ExpectError("AssetBundles cannot be opened");
        ExpectError("Failed to download asset manifest bundle");
        ExpectErrors("Manifest load failed");
        Open("Breakfast");
        Answer();
        Step(5);
        Assert.True(Panel.GetVisible());

        mend();
        Step(40);
        Assert.True(Queue.IsOpened("bundle_table"));
        Assert.False(Panel.GetVisible());
    }

    [Fact]
    public void The_bar_is_full_once_all_sets_are_there_and_then_it_goes()
    {
        var bar = SceneObject.Draft("bar").AddComponent<AssetLoadingProgressBar>();
        bar.m_ProgressFillImage = SceneObject.Draft("fill", bar.SceneObject, new CanvasTransform()).AddComponent<Image>();
        bar.m_ProgressFillImage.FillAmount = 0;
        bar.SceneObject.Complete().Enter();
        var view = SceneObject.Draft("view").AddComponent<BundleProgressView>();
        view.m_ScheduledSets = [AssetRequirementSet.GetInstance("Breakfast")!];
        view.loadingDialogPrefab = bar;
        view.SceneObject.Enter();
        var shares = new List<float>();
        var isComplete = false;
        // The fill is sampled at each update of the tracker. Comparing the samples with their
        // sorted copy shows that the bar never runs backwards, and the last sample must be exactly
        // 1.
        view.ProgressTracker.BeforeUpdate += () => shares.Add(bar.m_ProgressFillImage.FillAmount);
        view.ProgressTracker.OnComplete += () => isComplete = true;

        Step(5);
        Assert.False(isComplete);
        Answer();
        Step(20);

        Assert.True(isComplete);
        Assert.False(bar.SceneObject.IsActive);
        Assert.Equal(shares.Order(), shares);
        Assert.Equal(1, shares[^1]);
    }

    private void Open(string set)
    {
        // The fields are set right after the component is added, before the test takes its next
        // step.
        var scheduler = m_Keeper.AddComponent<BundleScheduler>();
        scheduler.m_AutoOpenEachBundle = true;
        scheduler.m_ScheduledSets = [AssetRequirementSet.GetInstance(set)!];
    }
}
