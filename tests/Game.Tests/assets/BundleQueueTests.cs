/*
 * Exercises the bundle queue from request to answer: waiting for the server, order by priority,
 * failures, closing and reopening. Tests queue work with Ask or QueueForOpen, let frames pass with
 * Step, and read the results as lines in Answers. Nothing opens before Answer has supplied the
 * address, so each test calls it before expecting a result. Several tests lean on bundle_table
 * needing bundle_cups, because its table refers to the cup.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class BundleQueueTests : BundleTest
{
    [Fact]
    public void Requests_wait_for_the_server_and_then_open_two_at_a_time_the_most_urgent_first()
    {
        DLCController.Instance.Setup();
        Ask("bundle_milk", priority: 1);
        Ask("bundle_bread", priority: 1);
        Ask("bundle_table", priority: 2);
        // The second request lifts milk from priority 1 to 3. That puts it ahead of table at 2,
        // and bread at 1 has to wait, since two bundles open at once.
        Ask("bundle_milk", priority: 3);
        Step(3);
        Assert.Empty(Answers);

        Answer();
        Assert.Equal(
            (true, true, false), (IsOpening("bundle_milk"), IsOpening("bundle_table"), IsOpening("bundle_bread")));
        Step(5);

        // Four requests give three answers: both requests for milk carry equal callbacks, and
        // these are called once. Cups was never asked for, yet it is open below because table
        // needs it.
        Assert.Equal(3, Answers.Count);
        Assert.Equal("bundle_bread Succeeded StreamingAssets", Answers[^1]);
        Assert.True(Queue.IsOpened("bundle_cups"));
        Ask("bundle_table");
        Assert.Equal("bundle_table Succeeded AlreadyOpen", Answers[^1]);
    }

    [Fact]
    public void One_callback_that_throws_silences_nobody()
    {
        Answer();
        ExpectError("a delegate that a bundle open operation has completed for bundle 'bundle_milk'");
        // This callback is queued before the one from Ask for the same bundle, so its exception
        // comes while another listener is still to be told.
        Queue.QueueForOpen("bundle_milk", 0, (_, _, _) => throw new InvalidOperationException("Spilt."));
        Ask("bundle_milk");
        Ask("bundle_bread");
        Step(5);

        Assert.Equal(2, Answers.Count);
    }

    [Fact]
    public void Who_needs_a_bundle_open_does_not_hear_before_it_is()
    {
        // Only the next check finds out that the file is intact.
        var mend = Damage("bundle_milk");
        Answer();
        ExpectError("bundle_milk cannot be opened");
        ExpectErrors("Failed to load bundle at");
        Ask("bundle_milk");
        Step(3);
        mend();
        Answers.Clear();

        // A request that only wants the file joins one that needs the bundle open. The second
        // callback reads an asset out of the bundle at once, so it would fail if it were called as
        // early as a mere download allows.
        Ask("bundle_milk", downloadOnly: true);
        Step();
        Assert.True(IsOpening("bundle_milk"));
        var wasOpen = false;
        Queue.QueueForOpen("bundle_milk", 0, (name, _, _) => wasOpen = Queue.Get(name)!.Contains("Price"));
        Step(5);

        Assert.Equal(["bundle_milk Succeeded StreamingAssets"], Answers);
        Assert.True(wasOpen);
    }

    [Theory]
    [InlineData("bundle_table")]
    [InlineData("bundle_cups")]
    public void A_damaged_or_missing_file_fails_alone_and_opens_once_it_is_mended(string bad)
    {
        // Either damage makes table fail, its own file or that of the cups it depends on. The
        // logged error names the damaged file, while the answer names the bundle that was asked
        // for.
        var mend = Damage(bad);
        Damage("bundle_milk", isMissing: true);
        Answer();
        ExpectError($"{bad} cannot be opened");
        ExpectErrors("Failed to load bundle at");
        ExpectError("bundle_milk cannot be opened");

        foreach (var name in new[] { "bundle_table", "bundle_milk", "bundle_bread" })
            Ask(name);
        Step(6);
        // Answers are sorted because the order in which the three requests finish is not what is
        // tested.
        Assert.Equal(
            ["bundle_bread Succeeded StreamingAssets", "bundle_milk Failed Unknown", "bundle_table Failed Unknown"],
            Answers.Order());
        Assert.False(Queue.IsOpened("bundle_table"));
        // A table loaded without its cup would stay without it.
        Assert.Null(LoadTable());

        mend();
        Ask("bundle_table");
        Step(3);
        Assert.Equal("bundle_table Succeeded StreamingAssets", Answers[^1]);
        Assert.Equal("Cup", LoadTable()!.GetComponent<TableWithCup>()!.m_Cup!.Name);
    }

    [Fact]
    public void A_bundle_can_be_closed_while_it_opens_and_asked_for_again_at_once()
    {
        Answer();
        Ask("bundle_table");
        Step();
        Assert.True(IsOpening("bundle_table"));
        // Closing answers the waiting request within the call, before another frame passes. The
        // steps afterwards make sure that the abandoned opening does not still deliver the bundle.
        Queue.ForceClose("bundle_table", unloadAllAssets: true);
        Assert.Equal(["bundle_table Failed OpenAborted"], Answers);
        Step(3);
        Assert.Null(Queue.Get("bundle_table"));

        Ask("bundle_table");
        Step();
        // Closing and asking again happen in the same frame, so the new request must not be
        // swallowed by the opening that was just aborted.
        Queue.ForceClose("bundle_table", unloadAllAssets: true);
        Ask("bundle_table");
        Step(4);
        Assert.Equal("bundle_table Succeeded StreamingAssets", Answers[^1]);
        Assert.NotNull(Queue.Get("bundle_table"));

        // Cups is named because table is open, needs it and is not in the given set; milk is left
        // out because no open bundle refers to it. Once table is closed, the same question has an
        // empty answer.
        Assert.Equal(["bundle_cups"], Queue.GetBundlesReferencedByOpenBundleOutsideSet(["bundle_cups", "bundle_milk"]));
        List<string> all = ["bundle_table", "bundle_milk"];
        Queue.BundleLoader.ExpandToIncludeOpenDependencies(all);
        Assert.Equal(["bundle_table", "bundle_milk", "bundle_cups"], all);
        Queue.ForceClose("bundle_table", unloadAllAssets: true);
        Assert.Empty(Queue.GetBundlesReferencedByOpenBundleOutsideSet(["bundle_cups", "bundle_milk"]));
    }

    [Fact]
    public void Who_closes_a_bundle_on_hearing_of_it_leaves_nobody_thinking_that_it_is_open()
    {
        Answer();
        // The first listener closes the bundle while the second has yet to hear. The second is
        // therefore told OpenAborted, not a success that no longer holds.
        Queue.QueueForOpen("bundle_bread", 0, (name, _, _) => Queue.ForceClose(name, unloadAllAssets: true));
        Ask("bundle_bread");
        Step(3);
        Assert.Equal(["bundle_bread Failed OpenAborted"], Answers);
    }

    private static SceneObject? LoadTable() => DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
        new("bundle_table", "Table"), instantiateIfPrefab: false, failSilently: true);

    private static bool IsOpening(string bundle) => Queue.IsOpeningBundle(bundle);
}
