/*
 * Checks the queue that shows one piece of content at a time on the map. Each call to Tick with
 * permission may start the next entry, which stays active until its IsActive gives false. Content
 * is put in directly, or made by a generator from placements that a trigger has fired. Both use
 * Item, a double that writes to m_Events when it is consumed or skipped, so the list shows the
 * order of events.
 */
namespace Marrowick.Game.Tests;

public sealed class SoloContentQueueTests : GameTest
{
    private readonly SoloContentQueue m_Queue = new(new NewsAllowance());
    private readonly List<string> m_Events = [];

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    [Fact]
    public void What_is_ready_goes_first_and_one_thing_is_shown_at_a_time()
    {
        var (blocked, first, second) = (Add("blocked"), Add("first"), Add("second"));
        (blocked.IsReady, second.HasSomething) = (false, false);
        var urgent = new Item("urgent", m_Events);
        m_Queue.Enqueue(urgent, addToFront: true);

        m_Queue.Tick(canShowNewContent: false);
        Assert.Empty(m_Events);
        // The second call finds "urgent" still shown and starts nothing.
        m_Queue.Tick(canShowNewContent: true);
        m_Queue.Tick(canShowNewContent: true);
        Assert.Equal(["urgent"], m_Events);
        urgent.IsShown = false;
        // "blocked" is ahead but not ready, so "first" overtakes it and "blocked" keeps its place
        // in the queue.
        m_Queue.Tick(canShowNewContent: true);
        first.IsShown = false;
        m_Queue.Tick(canShowNewContent: true);
        // "second" was consumed but returned false, so it does not occupy the queue although its
        // IsShown is true.
        Assert.False(m_Queue.HasActiveContent());
        blocked.IsReady = true;
        m_Queue.Tick(canShowNewContent: true);
        Assert.Equal(["urgent", "first", "second", "blocked"], m_Events);
    }

    /// <summary>
    /// An error in Tick or CanConsume does not keep the entry from being consumed, and it then
    /// stays active. An error in Consume loses its turn, and one in IsActive counts as closed, so
    /// "next" follows.
    /// </summary>
    [Theory]
    [InlineData("Tick", "broken")]
    [InlineData("CanConsume", "broken")]
    [InlineData("Consume", "next")]
    [InlineData("IsActive", "next")]
    public void Whatever_throws_loses_at_most_its_own_turn(string broken, string shownLast)
    {
        ExpectErrors("ContentQueue: uncaught exception");
        Add("broken").Throws = broken;
        Add("next");
        for (var i = 0; i < 3; i++)
            m_Queue.Tick(canShowNewContent: true);
        Assert.Equal(shownLast, m_Events[^1]);
    }

    [Fact]
    public void Placements_fire_by_priority_once_each_and_within_their_limits()
    {
        // Placements 2 and 1 share this limit of one a day, so showing one of them uses it up for
        // both.
        PlacementLimit[] daily = [new(7, "", -1, maxPlacementsPerDay: 1, -1)];
        Placement[] placements = [MakePlacement(2, 9, daily), MakePlacement(3, 5, []), MakePlacement(1, 9, daily)];
        m_Queue.AddContentGenerator(new Generator(m_Events));

        // Firing the same trigger twice adds no second entry for a placement.
        for (var i = 0; i < 2; i++)
            m_Queue.TriggerPlacements([PlacementTriggerType.EnterMap], placements);
        for (var i = 0; i < 4; i++)
            m_Queue.Tick(canShowNewContent: true);

        // The lower priority number goes first, and at equal priority the lower id. When 2 has its
        // turn, 1 has used the shared limit, so it is skipped.
        Assert.Equal(["3", "1", "2 skipped"], m_Events);
        Assert.False(PlacementUtils.CanTriggerPlacement(placements[0], Now));
        Assert.True(PlacementUtils.CanTriggerPlacement(placements[0], Now.AddDays(1)));
    }

    [Fact]
    public void News_waits_after_a_window_but_what_the_player_asked_for_does_not()
    {
        PlacementLimit[] daily = [new(8, "", -1, maxPlacementsPerDay: 1, -1)];
        m_Queue.AddContentGenerator(new Generator(m_Events) { IsNews = true });
        m_Queue.TriggerPlacements([PlacementTriggerType.EnterMap], [MakePlacement(1, 1, []), MakePlacement(2, 2, daily)]);
        Add("wish");
        for (var i = 0; i < 4; i++)
            m_Queue.Tick(canShowNewContent: true);

        // Placement 1 has already opened a window, so 2, which is news too, is skipped. "wish" is
        // not news and comes through.
        Assert.Equal(["1", "2 skipped", "wish"], m_Events);
        // Being skipped does not use up the day's limit.
        Assert.False(PlacementUtils.ArePlacementLimitsExceeded(daily, Now));
    }

    [Fact]
    public void A_window_that_is_ready_too_late_waits_for_another_return()
    {
        var late = Add("late");
        (late.IsNews, late.IsReady, late.IsShown) = (true, false, false);
        var single = Add("single");
        (single.IsNews, single.IsShown) = (true, false);
        m_Queue.Tick(canShowNewContent: true);
        late.IsReady = true;
        m_Queue.Tick(canShowNewContent: true);
        // "late" becomes ready after "single" has been shown. It is neither shown nor skipped, as
        // a skip would have left a line here.
        Assert.Equal(["single"], m_Events);
    }

    private static Placement MakePlacement(int id, int priority, PlacementLimit[] limits)
    {
        var placement = new Placement(
            ContentType.SystemModal, id, "", [PlacementTriggerType.EnterMap], [.. limits.Select(static limit => limit.id)],
            false, priority, default, default, 0, "");
        // The constructor gets just the ids of the limits; this call supplies the limits
        // themselves. Two with the same id would throw in ToDictionary.
        placement.ResolveLimits(limits.ToDictionary(static limit => limit.id));
        return placement;
    }

    private Item Add(string name)
    {
        var item = new Item(name, m_Events);
        m_Queue.Enqueue(item, addToFront: false);
        return item;
    }

    private sealed class Generator(List<string> events) : IContentGenerator
    {
        public bool IsNews { get; init; }

        /// <summary>
        /// The content counts as closed as soon as it is consumed, so the next call to Tick can
        /// move on to the next entry.
        /// </summary>
        public void Generate(Placement placement, DateTime now, List<IContent> outputContent) =>
            outputContent.Add(new Item($"{placement.id}", events) { IsShown = false, IsNews = IsNews });
    }

    private sealed class Item(string name, List<string> events) : IContent
    {
        public bool IsReady { get; set; } = true;

        public bool HasSomething { get; set; } = true;

        public bool IsShown { get; set; } = true;

        public bool IsNews { get; set; }

        /// <summary>
        /// The name of the call that is to throw, compared exactly in ThrowIn. Empty means none.
        /// </summary>
        public string Throws { get; set; } = "";

        public ContentType Type => ContentType.SystemModal;

        public void Tick(bool isUpcomingContent) => ThrowIn(nameof(Tick));

        public bool CanConsume()
        {
            ThrowIn(nameof(CanConsume));
            return IsReady;
        }

        public void Skip() => events.Add($"{name} skipped");

        public bool Consume()
        {
            ThrowIn(nameof(Consume));
            // Written before the result is returned, so an entry with nothing to show is listed as
            // well. A planned error comes earlier and leaves no line.
            events.Add(name);
            return HasSomething;
        }

        public bool IsActive()
        {
            ThrowIn(nameof(IsActive));
            return IsShown;
        }

        private void ThrowIn(string call)
        {
            if (Throws == call)
                throw new InvalidOperationException(call);
        }
    }
}
