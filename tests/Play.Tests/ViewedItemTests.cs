/*
 * Checks that a mark for a viewed item is kept on the device at once, while the player data from
 * the server shows it only after a later start.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class ViewedItemTests : PlayTest
{
    [Fact]
    public void What_the_player_has_seen_is_known_after_a_restart_and_a_little_later_to_the_server()
    {
        Run.StartInTown();
        SceneManager.Instance.PushScene(new AssetPath("bundle_gallery", "GalleryWidgets"));
        Run.AwaitScene("GalleryWidgets");
        Run.Tap("Mark an item viewed");

        Run.Restart();
        Run.StartInTown();
        Assert.True(ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.MapCategory, GalleryNews.ViewedItem));
        Assert.Empty(Player.Player!.ViewedItems);
        // Gives the game time to send the mark, which the next start reads back.
        Run.Wait(17);

        Run.Restart();
        Run.StartInTown();
        Assert.Equal($"{GalleryNews.ViewedItem}", Assert.Single(Player.Player!.ViewedItems).id);
    }
}
