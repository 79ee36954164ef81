/*
 * Marks an item as viewed and restarts at once: the item is then known locally while the player's
 * own list is still empty.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class ViewedItemTests : PlayTest
{
    private const ViewedItemType_IntId Type = ViewedItemType_IntId.MapCategory;

    [Fact]
    public void What_was_viewed_right_before_the_end_is_known_at_the_next_start_and_later_to_the_server()
    {
        Stop.Find("GalleryWidgets")!.Open(Run);
        Run.Tap("Mark an item viewed");

        Run.Restart();
        Run.StartInTown();
        Assert.True(ViewedItemManager.Instance.IsViewed(Type, GalleryNews.ViewedItem));
        Assert.Empty(Player.Player!.ViewedItems);

        // Only after this wait does the next start find the item in the player's list, stored
        // under its number as text.
        Run.Wait(20);
        Run.Restart();
        Run.StartInTown();
        Assert.Equal($"{GalleryNews.ViewedItem}", Assert.Single(Player.Player!.ViewedItems).id);
    }
}
