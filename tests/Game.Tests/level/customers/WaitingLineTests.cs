/*
 * Checks who arrives when, who stands where in the queue and who may sit down. The tests hand
 * parties to Open, let time pass and compare the three places through WhoWaits, which gives
 * instance ids from the head and a dash for a gap. The list of parties is gone through again when
 * it ends, so a test that wants no further guests gives its last party a long delay.
 */
namespace Marrowick.Game.Tests;

public sealed class WaitingLineTests : GuestTest
{
    [Fact]
    public void Each_party_sets_the_pause_before_the_next_and_a_full_line_lets_nobody_in()
    {
        Open(Party(decay: 0, delay: 1000), Party(decay: 0, delay: 3000));

        // The query is lazy: the waits run while Assert.Equal reads it, so the states below are
        // those after six seconds. Reading it twice would let more time pass.
        var seen = Enumerable.Range(0, 8).Select(_ =>
        {
            Wait(0.75f);
            return WhoWaits();
        });

        // Party 1 comes at 1 s and party 2, the first entry again, at 1 + 3 = 4 s, which first
        // shows at 4.5 s. The next would be due at 5 s but finds no place.
        Assert.Equal(["0--", "01-", "01-", "01-", "01-", "012", "012", "012"], seen);
        Assert.Equal(
            [CustomerState.ReadyToTravel, CustomerState.ReadyToSwap, CustomerState.WaitingInLine],
            Parties.Select(party => party.customerState.state));
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 15)]
    public void The_next_party_takes_longer_to_come_for_as_long_as_no_table_is_free(bool staysFull, int seconds)
    {
        Open(Party(decay: 0, delay: 10000));
        Wait(1);
        TapTable();
        Wait(1);
        if (!staysFull)
            CustomerUtils.Leave(Parties[0], Game);

        // Two seconds have passed, so this wait ends half a second before the expected arrival and
        // the next one half a second after it. A table that stays taken stretches the delay from
        // 10 to 15 seconds.
        Wait(seconds - 2.5f);
        Assert.Equal("---", WhoWaits());
        Wait(1);
        Assert.Equal("1--", WhoWaits());
    }

    [Fact]
    public void Parties_from_the_same_entry_of_the_list_have_orders_of_their_own()
    {
        Open(Party(delay: 0, dish: Coffee));
        Wait(1);

        // Both parties come from the one entry. Changing the order of the first must reach neither
        // the second nor the entry itself.
        Parties[0].requestSequenceData.partyOrders[0].supplies[0] = Toast;

        Assert.Equal([Coffee], Parties[1].requestSequenceData.partyOrders[0].supplies);
        Assert.Equal([Coffee], CustomerPartyUtils.Parties![0].PartyData.orders[0].supplies);
    }

    /// <summary>
    /// No members, a missing figure, or one missing figure among two: the whole party is dropped
    /// each time. It still counts as a customer who came, but not as a lost one.
    /// </summary>
    [Theory]
    [InlineData("", "Expected at least one member")]
    [InlineData("2", "figure_2")]
    [InlineData("12", "figure_2")]
    public void A_party_that_cannot_be_shown_counts_as_come_and_gone(string members, string error)
    {
        ExpectErrors(error);
        Open(Party(members, delay: 500), Party(delay: 60000));

        Wait(2);

        Assert.Equal(("1--", 1, 2, 0), (WhoWaits(), Parties.Length, Game.customerCounter.value, Stats.customersLost));
    }

    [Fact]
    public void More_guests_go_round_their_own_list_and_answer_to_their_places_in_it()
    {
        Open(Party(), Party(), Party(), Party());
        var (parties, more) = (CustomerPartyUtils.Parties![..2], CustomerPartyUtils.Parties[2..]);

        CustomerPartyUtils.CopyFromPartyAndAppendToOtherParty(3, more, ref parties);
        CustomerPartyUtils.Parties = parties;

        // Three copies from a list of two go back to its start, so entry 2 appears twice. Both
        // places show instance id 4, the one from its last place.
        Assert.Equal([(0, 0), (1, 1), (2, 4), (3, 3), (2, 4)], parties!.Select(p => (p.PartyData.id, p.InstanceId)));
        // Index 1 finds the second party of the added list, not the second of the combined one.
        Assert.Same(more[1], CustomerPartyUtils.GetPartyByIndex(1));
    }

    [Fact]
    public void Nobody_comes_from_an_empty_list()
    {
        Open();
        Wait(1);

        Assert.Equal(0, Game.GetGroup(GameMatcher.CustomerState).Count);
    }

    [Fact]
    public void A_party_that_is_announced_stays_away_when_the_level_closes()
    {
        Open(Party());
        Wait(0.5f);

        // The second party would be due after one second; closing the level at half a second keeps
        // it away.
        Game.CreateEntity().isLevelClosed = true;
        Wait(3);

        Assert.Equal(("0--", 1), (WhoWaits(), Game.GetGroup(GameMatcher.CustomerState).Count));
    }

    /// <summary>
    /// With the only table locked, the party that cuts in goes to the head. An early tap protects
    /// the party at the head, so it gets the second place. With a vacant table the order of arrival
    /// stays.
    /// </summary>
    [Theory]
    [InlineData(StationState.Locked, false, "201")]
    [InlineData(StationState.Locked, true, "021")]
    [InlineData(StationState.Vacant, false, "012")]
    public void Who_cuts_in_passes_all_who_have_no_table(StationState table, bool isPromised, string line)
    {
        Table.ReplaceStationState(table);
        Open(Party(delay: 500), Party(delay: 500), Party("3"));
        if (isPromised)
            Game.CreateEntity().isEarlyTap = true;

        Wait(4);

        Assert.Equal(line, WhoWaits());
    }

    [Fact]
    public void A_party_sits_only_where_there_is_a_list_of_seats_of_its_size()
    {
        Open(Party("11", delay: 60000));
        Wait(0.5f);

        // The refusal also consumes the tap, so TapTable returns true although nobody sat down.
        Assert.True(TapTable());
        Assert.Equal(
            ("0--", StationStatusNotification.ActionDenied), (WhoWaits(), Table.notifyStationStatus.notificationType));

        AddSeats(2, Table);
        Assert.True(TapTable());
        var members = GameNodeUtils.FindAlloc(Table, Game, CustomerUtils.HasMemberTransform);
        Assert.Equal(["Seat1of2", "Seat2of2"], members.Select(member => member.view.gameObject!.Parent!.Name));
        Assert.Equal(("---", StationState.Occupied), (WhoWaits(), Table.stationState.value));

        // Without waiting guests, the tap sends Nell.
        Assert.False(TapTable());
    }
}
