/*
 * Checks the parsing of vault events: a player's state with its inventory and hook counts, and a
 * progress update that brings the event, the progress and the rewards by hook.
 */
namespace Marrowick.Game.Tests;

public sealed class VaultTests : GameTest
{
    [Fact]
    public void An_empty_vault_holds_no_gems_rather_than_nothing()
    {
        var state = Rows.Read(
            VaultEventState.Parse, "{'vaultEventId':3, 'inventory':[], 'hookAwardedCount':{'a':2, 'b':'3'}}");
        // An empty inventory is read as one currency entry with quantity 0, so a balance can be
        // shown.
        Assert.Equal([new ItemQuantity(AwardableItemType.Currency, 2, 0)], state.m_Inventory);
        // Counts are accepted both as a number and as text, as with '3'.
        Assert.Equal((3, 2, 3), (state.eventId, state.m_HookAwardedCounts["a"], state.m_HookAwardedCounts["b"]));
    }

    [Fact]
    public void A_vault_opens_after_the_server_and_closes_before_it()
    {
        var update = Rows.Read(VaultEventProgressUpdate.Parse, """
            {
              'vaultEvent': {'id':3, 'locIdName':'', 'locIdDescription':'', 'locIdLongDescription':'', 'active':true,
                             'storePackageId':1, 'startDate':10000, 'endDate':20000},
              'progress': {'vaultEventId':3},
              'rewardsByHook': {'star':[{'type':'currency', 'refId':2, 'quantity':4}], 'none':[]}
            }
            """);
        var vault = update.m_VaultEvent!;
        // The dates are sent as 10 and 20 seconds in milliseconds; parsing moves each inward by
        // 1.5 seconds.
        Assert.Equal((11.5, 18.5), (Seconds(vault.startDate), Seconds(vault.endDate)));
        Assert.Equal((3, 4), (update.id, update.m_VaultRewards["star"][0].quantity));
        // A hook without rewards keeps its key, with an empty list.
        Assert.Empty(update.m_VaultRewards["none"]);
    }

    private static double Seconds(DateTime date) => (date - DateTime.UnixEpoch).TotalSeconds;
}
