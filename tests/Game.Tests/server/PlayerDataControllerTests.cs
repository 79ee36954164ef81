namespace Marrowick.Game.Tests;

public sealed class PlayerDataControllerTests : GameTest
{
    private const string Tables =
        "'costs':[], 'currencies':[{'id':7, 'name':'stars_neighborhood1', 'locIdNameSingular':'', "
        + "'locIdNamePlural':''}], 'neighborhoods':[{'id':1, 'locIdName':'', 'locIdDescription':'', 'name':'',"
        + "'venueIds':[1, 2], 'idOfStarCurrency':7}]";

    public PlayerDataControllerTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 2.1.1 2.1.2", Tables);
        ServerTimeController.Instance.SetServerTime(1_000_000);
    }

    private static PlayerDataController Player => PlayerDataController.Instance;

    [Fact]
    public void A_new_record_leaves_what_answers_keep_up_to_date()
    {
        var told = new List<string>();
        var bought = 0;
        GameEventManager.AddObserver<PurchaseAvatarItemCompleteEvent>(_ => bought++);
        Player.Init(Record("'mementos':[{'id':1, 'progress':3, 'target':5}, {'id':2, 'target':5}]"));
        Player.UpdateMapItemGroupState(Groups("{'group':4, 'owned':[8]}"));
        Player.OnUpdated += () => told.Add("updated");
        Player.OnReloaded += () => told.Add("reloaded");

        var record = Record("'mementos':[]", closet: "5, 6");
        Player.Init(record);
        Player.Init(record);
        Assert.Equal(["updated", "reloaded", "updated"], told);
        Assert.Equal(1, bought);
        Assert.True(Player.MapItemIsOwned(4, 8));

        Player.AddUpdatedMementos([Rows.Read(Memento.Parse, "{'id':2, 'progress':5, 'target':5}")]);
        Assert.Equal([2, 1], Player.Player!.Mementos.Select(memento => memento.id));
        Assert.Equal((1, 0), (Player.GetMementoProgressPercent(2), Player.GetMementoProgressPercent(1)));
    }

    [Fact]
    public void Whoever_listens_to_a_balance_may_ask_for_it()
    {
        Player.Init(Record(""));
        var told = 0;
        GameEventManager.AddObserver<CurrencyAmountChangedEvent>(_ =>
        {
            told++;
            Player.GetQuantity(AwardableItemType.Currency, 7);
        });
        Assert.Equal(0, Player.GetQuantity(AwardableItemType.Currency, 7));
        Assert.Equal(1, told);

        ExpectError("Expected quantity at least 0");
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, 7, 3)]);
        Player.ChangeQuantity(AwardableItemType.Currency, 7, 1);
        Assert.Equal(-2, Player.GetStarBalanceForNeighborhoodId(1));
    }

    [Fact]
    public void A_store_hears_what_has_become_of_an_upgrade()
    {
        Town.Play("1.1.1:0");
        var told = new List<string>();
        Player.VenueSupplyUpgradeCallback += (isDone, id, message) => told.Add($"supply {id} {isDone} {message}");
        Player.VenueStationUpgradeCallback += (isDone, id, message) => told.Add($"station {id} {isDone} {message}");

        Answer(VenueUpgradeRequest.Type.StationLevel, isSuccessful: true);
        Answer(VenueUpgradeRequest.Type.SupplyLevel, isSuccessful: false);

        Assert.Equal(["station 5 True ", "supply 5 False Purchase Failed"], told);
        Assert.Equal((3, 1), (Player.GetStationLevel(5, 1, 1), Player.GetSupplyLevel(5, 1, 1)));

        static void Answer(VenueUpgradeRequest.Type type, bool isSuccessful)
        {
            var answer = new VenueUpgradeResponse();
            answer.Init(
                new VenueUpgradeRequest(type, Level.LevelType.story, 1, 5, 3, null, null),
                Rows.Object($"{{'success':{(isSuccessful ? "true" : "false")}}}"));
            Player.HandleVenueUpgradeResponse(answer);
        }
    }

    [Fact]
    public void Each_reward_goes_where_it_belongs()
    {
        Town.Play("1.1.1:0");
        ExpectError("Unexpected item 'Reward' found in reward list from server.");
        Player.AddRewardsToInventory(
        [
            new ItemQuantity(AwardableItemType.Currency, 7, 4),
            new ItemQuantity(AwardableItemType.Energy, 0, 8),
            new ItemQuantity(AwardableItemType.AvatarItem, 31, 1),
            new ItemQuantity(AwardableItemType.Reward, 701, 1),
            Upgrade(venue: 1),
            Upgrade(venue: 2),
        ]);
        Assert.Equal(4, Player.GetTotalStarBalanceInAllNeighborhoods());
        Assert.Equal(8, Player.GetEnergyAmount(EnergyType.VVEEvent, false));
        Assert.True(AvatarDataUtils.IsAvatarItemOwned(31));
        Assert.Equal((3, 1), (Player.GetStationLevel(9, 1, 1), Player.GetStationLevel(9, 1, 2)));

        static ItemQuantity Upgrade(int venue) => new(
            AwardableItemType.Upgrade, 9, 1,
            new ItemQuantity.UpgradeItem(ItemQuantity.UpgradeCategory.Station, venue, 3));
    }

    /// <summary>Starts with 6 of at most 10, and one more each minute.</summary>
    [Theory]
    [InlineData(0, 5, true, 1)]
    [InlineData(0, 7, false, 6)]
    [InlineData(90, 7, true, 0)]
    [InlineData(6000, 10, true, 0)]
    public void Energy_that_has_grown_can_be_spent(int seconds, int amount, bool isEnough, int left)
    {
        var balance = new EnergyBalance(6, 1_000_000 - seconds * 1000, 10, 0, 0);
        if (!isEnough)
            ExpectError("Trying to consume more energy than is available");
        Assert.Equal(isEnough, PlayerDataController.ConsumeEnergyFromBalance(balance, amount, 1));
        Assert.Equal(left, (int)balance.energy);
    }

    [Fact]
    public void What_has_progress_is_open()
    {
        Town.Play("2.1.1:2");
        Assert.Equal(
            (true, false, false, true),
            (Player.IsFiniteLevelUnlocked(2, 1, 1), Player.IsFiniteLevelUnlocked(2, 1, 2),
                Player.IsFiniteLevelUnlocked(1, 1, 1), Player.IsFiniteLevelUnlocked(9, 0, 0)));
        Assert.True(Player.IsNeighborhoodUnlocked(1));
        Assert.False(Player.IsNeighborhoodUnlocked(2));
        Assert.Equal((2, 0), (Player.GetNumWinConditionsMet(2, 1, 1), Player.GetNumWinConditionsMet(2, 1, 2)));
    }

    private static PlayerData Record(string more, string closet = "5") => Rows.Read(PlayerData.Parse, $$"""
        {'id':'p', 'name':'p', 'createdAt':'2020-01-01T00:00:00Z', 'avatar':{'id':1},
         'closet':{'id':1, 'itemIds':[{{closet}}]}, 'energy':{'energy':0, 'updatedAt':0, 'regularEnergyCap':0}
         {{(more == "" ? "" : ", " + more)}} }
        """);

    private static Dictionary<int, MapItemGroupState> Groups(string row) =>
        new DictParser(Rows.Object($"{{'map':[{row}]}}"), typeof(MapItemGroupState))
            .GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
}
