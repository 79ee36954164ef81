/*
 * Follows a queue of at most three entries through filling, removal and clearing, with Describe
 * reading slots 1 to 3 after a change.
 */
namespace Marrowick.Game.Tests;

public sealed class PlayerPrefUtilsTests : GameTest
{
    private const string Key = "TS_NewDailyDeals";

    [Fact]
    public void A_queue_among_the_preferences_keeps_its_newest_entries()
    {
        foreach (var entry in new[] { "C", "B", "A", "D" })
            PlayerPrefUtils.EnqueueData(Key, entry, 3);
        // Slot 1 holds the newest entry. D found the queue full and pushed out C, and the removal
        // below takes D, not the oldest.
        Assert.Equal("D A B", Describe());

        PlayerPrefUtils.DequeueData(Key, 3);
        Assert.Equal("A B ", Describe());
        Assert.Equal(("A", "B", 2), (
            PlayerPrefUtils.GetHeadData(Key), PlayerPrefUtils.GetTailData(Key, 3),
            PlayerPrefUtils.GetQueueLength(Key, 3)));

        PlayerPrefUtils.ClearQueueData(Key, 3);
        Assert.Equal(0, PlayerPrefUtils.GetQueueLength(Key, 3));
        Assert.Null(PlayerPrefUtils.GetTailData(Key, 3));
    }

    private static string Describe() =>
        string.Join(' ', Enumerable.Range(1, 3).Select(index => PlayerPrefUtils.GetQueueData(Key, index)));
}
