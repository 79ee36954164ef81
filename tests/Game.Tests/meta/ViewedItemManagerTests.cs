/*
 * Checks how viewed marks are queued, sent and restored by ViewedItemManager. The constructor
 * prepares the server double and a town for each test, and Describe turns a sent request into text
 * such as "1:True", so that order and content are compared together.
 */
namespace Marrowick.Game.Tests;

public sealed class ViewedItemManagerTests : GameTest
{
    private const ViewedItemType_IntId Type = ViewedItemType_IntId.VIPEvent_Intro;

    private readonly ServerDouble m_Server;

    public ViewedItemManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        Town.Build("1.1.1");
        Town.Play("1.1.1:0", "");
    }

    private static ViewedItemManager Items => ViewedItemManager.Instance;

    [Fact]
    public void Only_changes_are_sent_in_their_order_and_come_back_before_later_ones_when_that_fails()
    {
        // An item that was never viewed is already unviewed, so this is no change. The repeated
        // mark below is dropped likewise.
        Items.MarkViewed(Type, 1, false);
        Assert.Equal(0, Items.GetNumUncommittedChanges());
        Items.MarkViewed(Type, 1, true);
        Items.MarkViewed(Type, 1, true);
        Items.MarkViewed(Type, 2, true);
        Items.CommitChanges();
        Assert.Equal("1:True 2:True", Describe(m_Server.AwaitCall()));
        // This change arrives while the first request is still unanswered. After the failure the
        // two sent changes return to the front, so item 1 ends as unviewed and only item 2
        // remains.
        Items.MarkViewed(Type, 1, false);
        m_Server.Fail(-1);
        HttpUtils.Ignore();

        Items.CommitChanges();

        Assert.Equal("1:True 2:True 1:False", Describe(m_Server.AwaitCall()));
        m_Server.Answer("{'success':true}");
        Assert.Equal(0, Items.GetNumUncommittedChanges());
        Assert.Equal([2], Items.GetViewedItems(Type)!);
    }

    [Fact]
    public void What_one_type_has_seen_can_count_for_another()
    {
        foreach (var id in new[] { 1, 2, 3 })
            Items.MarkViewed(Type, id, true);
        Items.MarkViewed(ViewedItemType_IntId.VIPEvent_Expired, 2, true);

        Items.MarkViewedWith(ViewedItemType_IntId.VIPEvent_Expired, Type);

        // Four marks were made by hand, and the copy adds only items 1 and 3, as 2 was there
        // already: 4 + 2 = 6.
        Assert.Equal(6, Items.GetNumUncommittedChanges());
        Assert.True(Items.IsViewed(ViewedItemType_IntId.VIPEvent_Expired, 3));
    }

    [Fact]
    public void A_type_that_there_is_not_has_no_items()
    {
        ExpectErrors("ItemViewedTracker: Invalid 'ItemTypeIntId' with integer value '99'!");
        Assert.False(Items.IsViewed((ViewedItemType_IntId)99, 1));
    }

    private static string Describe(HttpRequest request) =>
        string.Join(' ', ((ViewedItemRequest)request).updates.Select(update => $"{update.id}:{update.viewed}"));
}
