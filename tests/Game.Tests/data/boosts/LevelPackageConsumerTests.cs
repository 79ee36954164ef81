/*
 * Checks which boost packages are offered before a level, when listeners hear of a selection, and
 * how consumption and purchases are settled against an inventory record. The constructor builds a
 * small town and a player with 10 of currency 1 and 5 of boost 1, and every test starts from that
 * state. Packages come from the helper at the end and cost 6 unless told otherwise, so the player
 * can afford one but not two.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelPackageConsumerTests : GameTest
{
    private readonly LevelPackageConsumer<Boost> m_Consumer = new(AwardableItemType.Boost);
    /// <summary>
    /// Inventory as it stood before a test consumed or bought anything; it plays the part of a
    /// record that has not heard of the level.
    /// </summary>
    private readonly ItemQuantity[] m_Record;

    public LevelPackageConsumerTests()
    {
        ExpectErrors("MISSING CONFIG");
        // Boost 1 has its effect in venue 0 and so works everywhere, while boost 2 works in venue
        // 2 alone. The offers expected below rest on this difference.
        Town.Build("1.1.1 2.1.1", $"'boosts':[{Boost(1, 0)}, {Boost(2, 2)}]");
        Town.Play(
            "1.1.1:0", "{'type':'currency', 'refId':1, 'quantity':10}, {'type':'boost', 'refId':1, 'quantity':5}");
        // Must follow Town.Play, which gives the player the 10 and 5 that the corrected quantities
        // are counted from.
        m_Record = PlayerDataUtils.CloneInventory()!;
    }

    [Theory]
    [InlineData(1, "11")]
    [InlineData(2, "11 12")]
    [InlineData(0, "")]
    public void Only_what_works_in_the_venue_is_offered(int venueId, string expected)
    {
        // The town has venues 1 and 2 only, so id 0 stands for having no venue selected, and then
        // nothing is offered.
        LevelSelectionController.Instance.SelectedVenue = StaticConfigController.Instance.GetVenueById(venueId);
        m_Consumer.Init([Package(11, 1), Package(12, 2)]);

        // Asks for one place more than there are packages; OfType drops the null that an empty
        // place gives.
        var offered = Enumerable.Range(0, 3).Select(m_Consumer.GetLevelIntroPackage).OfType<StorePackage>();
        Assert.Equal(expected, string.Join(' ', offered.Select(package => package.id)));
        Assert.Equal(expected != "", m_Consumer.HasAnyLevelIntroPackage());
    }

    [Fact]
    public void The_selection_is_told_whenever_it_may_have_changed()
    {
        var told = new List<string>();
        // The event is static, so the handler is added to the closed generic type and not to
        // m_Consumer.
        LevelPackageConsumer<Boost>.OnItemsSelected += ids => told.Add(string.Join(' ', ids));
        ItemQuantity first = new(AwardableItemType.Boost, 1, 1), second = new(AwardableItemType.Boost, 2, 1);

        // Nothing is selected yet, so this call tells nobody; otherwise the list would begin with
        // an empty entry. Selecting boost 1 again, or a currency that shares its refId 1, never
        // turns "1" into "1 1".
        m_Consumer.DeselectItems();
        m_Consumer.SelectItem(true, first);
        m_Consumer.SelectItem(true, first);
        m_Consumer.SelectItem(true, new ItemQuantity(AwardableItemType.Currency, 1, 1));
        m_Consumer.AutoSelect(second);
        Assert.True(m_Consumer.ToggleItem(second));
        m_Consumer.DeselectItems();

        Assert.Equal(["1", "1", "1", "1 2", ""], told);
    }

    [Fact]
    public void A_record_that_does_not_know_the_level_is_corrected()
    {
        m_Consumer.Init([Package(11, 1)]);
        var boost = StaticConfigController.Instance.GetBoostById(1)!;
        m_Consumer.ConsumeItem(boost);
        m_Consumer.ConsumeItem(boost);
        Assert.True(m_Consumer.PurchasePackage(m_Consumer.LevelPackages[0], 1, true));
        // The price of 11 is above even the 10 the player began with, so the purchase is refused
        // and must leave no trace in the sums below.
        ExpectError("Cannot afford package=");
        Assert.False(m_Consumer.PurchasePackage(Package(12, 1, 11), 1, true));

        // Currency is 10 - 6 = 4 and boosts are 5 - 2 = 3. The boost bought is not added to the
        // record here.
        Assert.Equal([4, 3], Corrected());
        // Once cleared, there is nothing left to deduct or pay, and the record comes out
        // unchanged.
        m_Consumer.ClearItems();
        Assert.Equal([10, 5], Corrected());
    }

    [Fact]
    public void After_a_failed_purchase_the_next_one_goes_out()
    {
        ExpectErrors("Error for request");
        var server = new ServerDouble();
        m_Consumer.PurchasePackage(Package(11, 1), 1, false);
        // Ends the first purchase with an error. Were it still regarded as pending, the second one
        // would not reach the server.
        server.Fail(400);
        m_Consumer.PurchasePackage(Package(12, 1), 1, false);
        Assert.NotNull(server.Call);
    }

    /// <summary>
    /// Works on a new list each time, so the second call starts from 10 and 5 again and not from
    /// the result of the first.
    /// </summary>
    private IEnumerable<int> Corrected()
    {
        var inventory = m_Record.ToList();
        m_Consumer.DeductConsumed(inventory);
        m_Consumer.PayCost(inventory);
        return inventory.Select(line => line.quantity);
    }

    private static string Boost(int id, int venueId) =>
        $"{{'id':{id}, 'name':'', 'locIdName':'', 'locIdDescription':'', 'venueId':0, 'isMicro':false, "
        + $"'effects':[{{'type':'autoMod', 'value':1, 'venue':{venueId}}}]}}";

    private static StorePackage Package(int id, int boostId, int price = 6) => Rows.Read(StorePackage.Parse, $$"""
        {'id':{{id}}, 'cost':[{'type':'currency', 'refId':1, 'quantity':{{price}} }],
         'reward':{'contents':[{'type':'boost', 'refId':{{boostId}}, 'quantity':1, 'quality':'',
                                  'percentChance':1}]} }
        """);
}
