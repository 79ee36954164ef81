/*
 * Checks how the store loads its catalogue, picks and counts offers, and handles purchases. A test
 * calls the shared GlobalStoreManager or a modal, and then lets ServerDouble answer or fail the
 * call that is waiting. Tile, Offer and Pack build the answers as text in single quotes; Answer
 * sends them through the server, while Read parses them directly. The constructor fixes the server
 * time and the player's balance, on which the expected offers depend.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class GlobalStoreManagerTests : GameTest
{
    /// <summary>
    /// Times are in milliseconds, so an hour is 3,600,000. End dates are given relative to this
    /// moment.
    /// </summary>
    private const long Now = 1_000_000_000_000;
    private const long Hour = 3_600_000;
    /// <summary>
    /// An open fragment: the caller adds the amount and the closing brace. The same holds for
    /// Pearls.
    /// </summary>
    private const string Coins = "{'type':'currency', 'refId':1, 'quantity':";
    private const string Pearls = "{'type':'currency', 'refId':2, 'quantity':";

    private readonly ServerDouble m_Server;

    public GlobalStoreManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        m_Server = new ServerDouble();
        ServerTimeController.Instance.SetServerTime(Now);
        Town.Build("1.1.1", "'featureUnlocks':[{'id':7, 'name':'DailyDeals'}]");
        // The player holds 100 coins and 10 pearls, and the limits in the tests below follow from
        // that.
        Town.Play("1.1.1:0", $"{Coins}100}}, {Pearls}10}}, {{'type':'featureUnlock', 'refId':7, 'quantity':1}}");
    }

    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    [Fact]
    public void The_catalogue_is_asked_for_when_it_is_old_or_something_was_bought()
    {
        var answers = new List<bool>();
        Assert.True(Store.LoadGlobalStore(true, answers.Add, forceRefresh: false));
        // Asked again before the first answer, and both callbacks must still run. As one of the
        // two requests passes false, the awaited call may not fail silently.
        Assert.True(Store.LoadGlobalStore(false, answers.Add, forceRefresh: true));
        Assert.False(m_Server.AwaitCall().CanFailSilently);
        Answer(Tile("iapBank", Offer(1)));
        // The catalogue is fresh, so nothing is loaded: the result is false, but the callback
        // still gets true at once.
        Assert.False(Store.LoadGlobalStore(true, answers.Add, forceRefresh: false));
        Assert.Equal([true, true, true], answers);

        // A purchase makes the catalogue out of date, so the next request loads without being
        // forced.
        Store.DidMakePurchase(true, []);
        Assert.True(Store.LoadGlobalStore(true, answers.Add, forceRefresh: false));
        m_Server.Fail(-1);
        Assert.False(answers[^1]);
        // After a failed call the previous catalogue stays in use.
        Assert.Equal(1, Store.CurrentGlobalStoreResponse!.Tiles[0].packages[0].id);
    }

    [Fact]
    public void An_offer_disappears_when_its_upgrade_was_bought_elsewhere()
    {
        Load(Tile("specialBundle", Pack(5, 8, "{'type':'upgrade', 'refId':17, 'quantity':1}")));

        // The upgrade with id 17 is what the package contains. The test sends no new request
        // itself, and the answer without tiles leaves the store empty.
        VenueUpgradeRequestSucceededEvent.Post(1, VenueUpgradeRequest.Type.StationLevel, 17);
        Answer();

        Assert.Empty(Store.CurrentGlobalStoreResponse!.Tiles);
    }

    [Fact]
    public void New_deals_count_as_one_until_the_next_come()
    {
        // The two daily deals count as one, and the offers 3 and 4 singly, which makes three.
        Assert.Equal(3, CountNew(Tile("dailyDeals", Offer(1, Now + 5 * Hour), Offer(2)), Tile("offerBundle", Offer(3), Offer(4))));
        LocalSaveManager.Instance.MarkStorePackageAsViewed(3);
        // The deals end at the same time as before and are not new again. Offer 3 was viewed, so
        // offer 4 alone is counted.
        Assert.Equal(1, CountNew(Tile("dailyDeals", Offer(1, Now + 5 * Hour)), Tile("offerBundle", Offer(3), Offer(4))));
        // A later end marks the next set of deals, which counts as one again. The hero tile adds
        // nothing.
        Assert.Equal(1, CountNew(Tile("dailyDeals", Offer(1, Now + 9 * Hour)), Tile("hero", Offer(8))));
    }

    [Fact]
    public void The_offer_that_ends_last_is_shown_in_town()
    {
        Assert.Null(Store.GetTopOfferForGlobalStore());
        Load(
            Tile("dailyDeals", Offer(1, Now + 99 * Hour)),
            Tile("offerBundle", Offer(2, Now + 5 * Hour), Offer(3, Now - 1 * Hour), Offer(4, Now + 9 * Hour, "'isPriority':true")),
            Tile("specialBundle", Offer(5), Offer(6, 0, "'isPriority':true")));
        // Offer 4 ends after 9 hours and beats offer 2 with 5. Offer 3 has ended, 5 and 6 have no
        // end, and the daily deals are left out despite their 99 hours.
        Assert.Equal(4, Store.GetTopOfferForGlobalStore()!.id);

        var offers = new List<GlobalStoreTile>();
        Store.GetPriorityOffers(offers);
        Assert.Equal([4, 6], offers.SelectMany(static tile => tile.packages).Select(static offer => offer.id));
    }

    [Fact]
    public void Who_lacks_coins_sees_what_is_enough_and_what_he_can_pay()
    {
        var answers = new List<bool>();
        // With 100 coins in hand, 400 are missing for a cost of 500.
        Store.OpenInsufficientCurrency([Costs(1, 500)], "", null, (isEnough, _) => answers.Add(isEnough));
        var response = new GlobalStoreResponse();
        response.ParseResponse(Read(Tile(
            "iapBank",
            Pack(1, 5, $"{Coins}300}}"),
            Pack(2, 5, $"{Coins}400}}"),
            Pack(3, 5, $"{Coins}900}}"),
            Pack(4, 5, $"{Coins}700}}"),
            Pack(5, 20, $"{Coins}800}}"),
            Pack(6, 5, $"{Coins}700}}, {Pearls}1}}"))));

        Assert.True(Store.ChooseOffers(response, places: 3));
        var packs = response.Tiles[0].packages.Where(static pack => !pack.doNotShow).ToArray();
        // Sorted by rising amount. Pack 1 stays in the list but is hidden, as 300 coins are too
        // few, while 400 are just enough. Pack 5 costs 20 pearls, more than the player has, and
        // pack 6 also contains a pearl; neither is shown.
        Assert.Equal([(1, true), (2, false), (4, false), (3, false)], packs.Select(static pack => (pack.id, pack.hide)));

        // Callbacks run exactly once, whether the offers arrive or not.
        ExpectErrors("game/store/more/offers");
        m_Server.Fail(400);
        Assert.Equal([false], answers);
        Assert.Equal(GlobalStoreManager.StoreState.Closed, Store.ICStoreState);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Only_who_lacks_pearls_is_offered_a_clip_for_one(int currency, bool isOffered)
    {
        // The cost exceeds both balances, so in each case the currency named is the one that is
        // lacking.
        Store.OpenInsufficientCurrency([Costs(currency, 500)], "", null, null);
        // The tile brings its own package, which is why packages[0] can be read below without any
        // being added.
        var response = new GlobalStoreResponse { Tiles = [new AdRewardStoreTile()] };
        Assert.Equal(isOffered, Store.ChooseOffers(response, places: 3));
        Assert.False(response.Tiles[0].packages[0].hide);
    }

    /// <summary>
    /// With 10 pearls, 5 are half the balance and are asked about, though below the fixed 9. Four
    /// are too few, 11 cannot be paid, and coins are not asked about.
    /// </summary>
    [Theory]
    [InlineData(1, 50, false)]
    [InlineData(2, 4, false)]
    [InlineData(2, 5, true)]
    [InlineData(2, 11, false)]
    public void Only_what_is_dear_and_can_be_paid_is_asked_about(int currency, int amount, bool isAsked)
    {
        Town.Build("1.1.1", "'constants':[{'id':'purchaseConfirmationHCThresholdStatic', 'value':9}, "
            + "{'id':'purchaseConfirmationHCThresholdPercent', 'value':0.5}]");
        var modal = SceneObject.Draft("Modal").AddComponent<PurchaseConfirmModal>();
        // The prefab is set before the modal is completed and entered.
        modal.m_ItemDisplayPrefab = SceneObject.Draft("Item").AddComponent<ItemDisplay>().SceneObject.Complete();
        modal.SceneObject.Complete().Enter();
        var isBought = false;
        modal.PurchaseOrPrompt(
            new ItemQuantity(AwardableItemType.Energy, 0, 1), [Costs(currency, amount)], () => isBought = true, null, null, false);
        // Nobody confirms anything here, so the callback has run just when no question was asked.
        Assert.Equal(!isAsked, isBought);
    }

    [Fact]
    public void Whoever_has_bought_something_hears_of_it_though_another_asks_meanwhile()
    {
        var response = new GlobalStoreResponse();
        response.ParseResponse(Read(Tile("offerBundle", Offer(1, 0, $$"""
            'cost':[{{Coins}}5}], 'reward':{'id':1, 'contents':[]}
            """))));
        var modal = SceneObject.Draft("Modal").AddComponent<PurchaseConfirmModal>();
        modal.SceneObject.Complete().Enter();
        var told = new List<string>();
        Buy("first");
        // The first purchase is still waiting for the server. The second is refused at once, so
        // its failure is told before the first succeeds.
        Buy("second");
        m_Server.Answer("{'success':true}");
        Assert.Equal(["second has failed", "first has it"], told);

        void Buy(string name) => modal.PurchaseOrPrompt(
            response.Tiles[0].packages[0], "any", 0, _ => told.Add($"{name} has it"),
            (_, _) => told.Add($"{name} has failed"), hideRewardDisplay: true, isAgreed: true);
    }

    private static ItemQuantity Costs(int currency, int amount) => new(AwardableItemType.Currency, currency, amount);

    private static string Tile(string name, params string[] packages) =>
        $"{{'name':'{name}', 'packages':[{string.Join(',', packages)}]}}";

    /// <summary>
    /// An end of 0 means that the offer does not end. The text in more follows a comma, so it must
    /// not be empty; the default supplies a harmless field.
    /// </summary>
    private static string Offer(int id, long end = 0, string more = "'order':0") =>
        $"{{'id':{id}, 'endDate':{end}, {more}}}";

    /// <summary>
    /// The price is in pearls. Replace adds quality and chance at each closing brace, so the
    /// contents may be several items in a row but must not have objects nested in them.
    /// </summary>
    private static string Pack(int id, int price, string contents) => Offer(id, 0, $$"""
        'cost':[{{Pearls}}{{price}}}], 'reward':{'id':{{id}}, 'contents':[{{contents
            .Replace("}", ", 'quality':'common', 'percentChance':1}")}}]}
        """);

    private static DictParser Read(params string[] tiles) =>
        new(Rows.Object($"{{'success':true, 'tiles':[{string.Join(',', tiles)}]}}"), typeof(GlobalStoreResponse));

    private void Answer(params string[] tiles) =>
        m_Server.Answer($"{{'success':true, 'tiles':[{string.Join(',', tiles)}]}}");

    private void Load(params string[] tiles)
    {
        // Forced, because a fresh catalogue would cause no call and Answer would have nothing to
        // reply to.
        Store.LoadGlobalStore(true, null, forceRefresh: true);
        Answer(tiles);
    }

    private int CountNew(params string[] tiles)
    {
        Load(tiles);
        return Store.NumNewPackages;
    }
}
