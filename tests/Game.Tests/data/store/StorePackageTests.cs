/*
 * Checks when a store package is on offer, how often it may open by itself, which price applies
 * and what it contains. Dates are in milliseconds; they are compared either with a time passed in
 * or with the clock of ServerTimeController, which a test must set before it asks. Packages are
 * built directly or parsed from JSON as the server sends it.
 */
namespace Marrowick.Game.Tests;

public sealed class StorePackageTests : GameTest
{
    /// <summary>
    /// One hour in milliseconds, the unit of the package dates and of the server time.
    /// </summary>
    private const long Hour = 3_600_000;

    /// <summary>
    /// The start belongs to the offer and the end does not: at 1000 the package is active, at 2000
    /// it is expired. With both dates 0 it is neither.
    /// </summary>
    [Theory]
    [InlineData(1000, 2000, 999, false, false)]
    [InlineData(1000, 2000, 1000, true, false)]
    [InlineData(1000, 2000, 1999, true, false)]
    [InlineData(1000, 2000, 2000, false, true)]
    [InlineData(0, 0, 1000, false, false)]
    public void A_package_is_offered_from_its_start_to_just_before_its_end(
        long start, long end, long now, bool isActive, bool isExpired)
    {
        var package = new StorePackage(1) { startDate = start, endDate = end };
        Assert.Equal((isActive, isExpired), (package.IsActive(now), package.IsExpired(now)));
        package.isSuperChefSkinPackage = true;
        // The flag overrides the dates, so the package is active in each row, even at or after its
        // end.
        Assert.True(package.IsActive(now));
    }

    [Fact]
    public void A_package_opens_by_itself_so_often_a_day()
    {
        ServerTimeController.Instance.SetServerTime(1000 * Hour);
        var package = new StorePackage(1) { maxAutoPopsPerDay = 2, autoPopCooldownInMinutes = 30 };
        var answers = new List<bool>();
        // Hours since the first pop. 0.4 is 24 minutes and falls within the cooldown of 30; 1 is
        // the second pop and uses up the limit, which still holds at 2 and 23.9. From 24 on the
        // package may pop again.
        foreach (var hour in (double[])[0, 0.4, 1, 2, 23.9, 24, 25])
        {
            ServerTimeController.Instance.SetServerTime((long)((1000 + hour) * Hour));
            answers.Add(package.CanAutoPop());
            // Only a pop that really happens is marked, because marks are what the limit and the
            // cooldown are measured by.
            if (answers[^1])
                package.MarkAsAutoPopped();
        }
        Assert.Equal([true, false, true, false, false, true, true], answers);
        // A package with no limit set does not open by itself.
        Assert.False(new StorePackage(2).CanAutoPop());
    }

    /// <param name="sales">Start, end and price of each sale, in hours from now. 0 means no start or no end.</param>
    [Theory]
    [InlineData("", 100)]
    [InlineData("-5,-1,10 -1,1,20 0,0,30", 20)]
    [InlineData("1,5,10 0,0,30", 30)]
    [InlineData("0,0,0", 100)]
    public void The_first_running_sale_makes_the_price(string sales, int expected)
    {
        const long Now = 1000 * Hour;
        ServerTimeController.Instance.SetServerTime(Now);
        // In "-5,-1,10 -1,1,20 0,0,30" the first sale is over, so the second sets the price of 20
        // although the third is running too. A price of 0 is written as an empty cost list, and
        // such a sale leaves the package's own 100 in force.
        var rows = sales.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(sale => sale.Split(',').Select(long.Parse).ToArray())
            .Select(sale => new Dictionary<string, object?>
            {
                ["startDate"] = sale[0] == 0 ? 0 : Now + sale[0] * Hour,
                ["endDate"] = sale[1] == 0 ? 0 : Now + sale[1] * Hour,
                ["cost"] = sale[2] == 0 ? Array.Empty<object>() : Cost(sale[2]),
            });
        var package = StorePackage.Parse(Read(new() { ["id"] = 1, ["cost"] = Cost(100), ["sales"] = rows }));

        Assert.Equal(expected, StorePackageUtils.GetCostComponents(package)![0].quantity);
    }

    [Fact]
    public void A_loot_table_can_be_opened_up()
    {
        // The description consists of two quote characters and is read as an empty text.
        var package = StorePackage.Parse(new DictParser(Json.ParseObject("""
            {
              "id": 1,
              "locIdDescription": "\"\"",
              "reward": {"contents": [{"type":"lootTable","refId":3,"quantity":1,"quality":"rare","percentChance":1}]},
              "loot": [{"type":"boost","refId":5,"quantity":2,"weight":1}, {"type":"energy","refId":0,"weight":1}]
            }
            """), typeof(StorePackage)));

        // With false the loot table is listed as one item; with true its loot rows take its place,
        // in their order.
        Assert.Equal([AwardableItemType.LootTable], package.GetContents(false).Select(item => item.type));
        Assert.Equal(
            [AwardableItemType.Boost, AwardableItemType.Energy], package.GetContents(true).Select(item => item.type));
        Assert.Equal(StaticConfig.QualityType.kRare, package.GetRewardItem().quality);
        Assert.Equal("", package.locIdDescription);
        // A package without a reward throws here instead of returning null.
        Assert.Throws<InvalidOperationException>(() => new StorePackage(2).GetRewardItem());
    }

    private static object Cost(long quantity) =>
        new[] { new Dictionary<string, object?> { ["type"] = "currency", ["refId"] = 1, ["quantity"] = quantity } };

    /// <summary>Reads a package as sent by the server.</summary>
    private static DictParser Read(Dictionary<string, object?> members) =>
        new(Json.ParseObject(Json.Write(members)), typeof(StorePackage));
}
