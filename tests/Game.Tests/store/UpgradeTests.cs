/*
 * Checks what the store says about an upgrade and what a purchase does to the player's data. The
 * constructor builds a small venue, with station 5 at levels 1 and 2 and supply 6 at levels 1, 2
 * and 4, starts play there and selects its chapter. The tests then work on that state through the
 * singletons. Where a call goes to the server, a ServerDouble made before the call records its
 * path and gives the answer by hand.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests descriptions of upgrades, and the changes after a purchase.</summary>
public sealed class UpgradeTests : GameTest
{
    /// <summary>
    /// Markup between the old and the new value. Plain looks for this exact string before it strips
    /// the tags, so a change in the formatter's arrow has to be made here as well.
    /// </summary>
    private const string Arrow = "<voffset=+0.4em><size=-2><sprite name=\"arrow_large\"></size></voffset>";

    public UpgradeTests()
    {
        // The data below leaves out much of the configuration, so these errors are announced
        // before the town is built.
        ExpectErrors("MISSING CONFIG");
        ExpectErrors("Missing non optional field");
        Town.Build(
            "1.1.1",
            """
            'costs':[], 'stations':[{'id':5, 'levels':[{'level':1}, {'level':2}]}],
            'supplies':[{'id':6, 'type':'Food', 'levels':[{'level':1}, {'level':2}, {'level':4}]}]
            """);
        Town.Play("1.1.1:0");
        LevelSelectionController.Instance.SelectVenueChapterLevelByIds(1, 1, 1);
        // Holds only the texts that the expected results contain. [1] takes the value, so "Room
        // for [1]" with 1 > 2 reads "Room for 1 > 2". The last argument keeps the strings loaded
        // before.
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "VenueStore:UpgradeDetail:Capacity=Room for [1]\nVenueStore:UpgradeDetail:ItsGuests=From its guests\n"
            + "VenueStore:UpgradeDetail:Seat=For each visit\n"
            + "Util:TimeFormat:Secs=[1]s", false);
    }

    private static PlayerDataController Player => PlayerDataController.Instance;

    /// <summary>
    /// Each row gives the members of two levels and the lines expected from their difference. A
    /// multiplier reads as its bonus, so 1.15 becomes +15%, while 1 is no bonus and leaves only the
    /// new value. A member missing from the current level counts as 0, as in "hearts 0 &gt; 4". A
    /// destruction time that falls from 900 to 0 adds no line.
    /// </summary>
    [Theory]
    [InlineData("'processingTimeInMilliseconds':2500", "'processingTimeInMilliseconds':2000", "icon_speed 2.5s > 2s")]
    [InlineData("'payout':2", "'payout':3", "For each visit|icon_coin_income 2 > 3")]
    [InlineData(
        "'coinMultiplier':1.15, 'heartMultiplier':1.1", "'coinMultiplier':1.3, 'heartMultiplier':1.2",
        "From its guests|icon_coin_income +15% > +30% hearts +10% > +20%")]
    [InlineData(
        "'coinMultiplier':1, 'heartMultiplier':1", "'coinMultiplier':1.1, 'heartMultiplier':1.1",
        "From its guests|icon_coin_income +10% hearts +10%")]
    [InlineData("'instantCoins':1", "'instantCoins':2, 'instantHearts':4", "icon_coin_income 1 > 2|hearts 0 > 4")]
    [InlineData(
        "'instantCoins':1, 'processingTimeInMilliseconds':2500", "'instantCoins':2, 'processingTimeInMilliseconds':2000",
        "icon_coin_income 1 > 2|icon_speed 2.5s > 2s")]
    [InlineData(
        "'destructionTimeInMilliseconds':900, 'maxCapacity':1", "'destructionTimeInMilliseconds':0, 'maxCapacity':2",
        "Room for 1 > 2")]
    public void A_station_tells_what_its_next_level_changes(string now, string next, string told)
    {
        var label = SceneObject.Create("Words", transform: new CanvasTransform()).AddComponent<Label>();

        StoreUIUtils.PopulateStationUpgradeProgressText(label, null, Read(now), Read(next));

        // Compares without markup, so that the rows stay readable; line breaks appear as |.
        Assert.Equal(told, Plain(label.Text));

        // The tripled braces put the members between one literal pair, which makes them a
        // JSON-like object.
        static StationLevel Read(string members) => Rows.Read(StationLevel.Parse, $"{{{members}}}");
    }

    /// <summary>
    /// Compares the raw markup, which Plain removes in the test above: only the new value, 12, is
    /// enlarged and coloured, while 10 stays plain.
    /// </summary>
    [Fact]
    public void An_upgrade_writes_its_new_value_large_and_green() => Assert.Equal(
        "<voffset=+0.4em><size=+5><sprite name=\"icon_coin_income\"></size></voffset>10" + Arrow
        + "<size=+4><color=#B5D651>12</color></size>",
        StoreUIUtils.FormatGoldUpgradeDetail(10, 12));

    [Fact]
    public void The_server_says_which_level_was_drawn()
    {
        // The supply starts at level 1, so the client expects 2 next. The server drew 4, which is
        // logged as a mismatch and then taken over.
        ExpectError("Expected random upgrade of SupplyLevel with ID 6 client level 2 matches server level 4.");
        var answer = new VenueChapterRandomUpgradeResponse();
        answer.Init(
            new VenueChapterRandomUpgradeRequest(
                VenueChapterRandomUpgradeRequest.Type.Supply, new ChapterPath(1, 1), null, null),
            Rows.Object("{'success':true, 'refId':6, 'level':4}"));

        Player.HandleVenueUpgradeResponse(answer);

        Assert.Equal(4, Player.GetSupplyLevel(6));
    }

    [Fact]
    public void At_the_last_level_nothing_is_sent()
    {
        var server = new ServerDouble();
        var failures = 0;
        // Station 5 has two levels, so level 2 leaves nothing to buy.
        Player.GetVenueProgress(1)!.stations[5] = new PlayerUpgrade(5, 2);

        // The refusal comes within the call: it returns false, runs the failure callback once and
        // sends no request.
        Assert.False(Player.UpgradeStation(5, null, () => failures++));

        Assert.Equal((1, 0), (failures, server.Paths.Count));
    }

    [Theory]
    [InlineData(true, "done", 2)]
    [InlineData(false, "failed", 1)]
    public void An_upgrade_that_the_server_refuses_is_no_purchase(bool isSuccessful, string told, int level)
    {
        // Only the refused case logs an error, so only then is one announced.
        if (!isSuccessful)
            ExpectErrors("with response code: 422");
        var server = new ServerDouble();
        var heard = new List<string>();
        var answer = isSuccessful ? "{'success':true}" : "{'success':false}";

        // True means here that the request went out, not that the purchase succeeded; the
        // callbacks wait for the answer.
        Assert.True(Player.UpgradeStation(5, () => heard.Add("done"), () => heard.Add("failed")));
        server.Answer(answer);
        // Sent after the first answer, so that each answer meets its own request. The 3 is the
        // character looked up in characterLoyalty below.
        CharacterHttpController.Instance.IssueCharacterLoyaltyUpgradeRequest(
            Level.LevelType.story, 1, 3, 2, (isDone, _) => heard.Add(isDone ? "done" : "failed"));
        server.Answer(answer);

        Assert.Equal([told, told], heard);
        // The level rises to 2 only with a successful answer; a refusal leaves it at 1.
        Assert.Equal(level, Player.GetStationLevel(5, 1));
        Assert.Equal(isSuccessful, Player.GetVenueProgress(1)!.characterLoyalty.ContainsKey(3));
    }

    /// <summary>
    /// The threshold of 50 is inclusive: 49 hearts leave the loyalty locked and 50 unlock it. The
    /// last value serves as a flag, and above zero a message about the missing hearts must exist.
    /// </summary>
    [Theory]
    [InlineData(49, false, 1)]
    [InlineData(50, true, 0)]
    public void Enough_hearts_in_a_venue_unlock_a_guests_loyalty(int hearts, bool isUnlocked, int messages)
    {
        var guest = Rows.Read(Character.Parse, """
            {'id':3, 'type':'Patient', 'venueLevels':[{'venueId':1, 'level':2, 'heartsToUnlock':50, 'heartsDropped':6}]}
            """);
        Player.Player!.Characters[3] = Rows.Read(
            CharacterData.Parse, $"{{'id':3, 'heartsEarnedInVenue':[{{'id':1, 'quantity':{hearts}}}]}}");
        var venue = LevelSelectionController.Instance.SelectedVenue!;

        Assert.Equal(isUnlocked, CharacterDataUtils.IsCharacterLoyaltyUnlockedForVenue(guest, venue));
        // The count does not depend on the hearts earned. It is 2 although the guest has a single
        // entry for the venue, so it is not the number of entries.
        Assert.Equal(2, CharacterDataUtils.GetCharacterLoyaltyUpgradeCount(guest, venue));
        if (messages > 0)
            Assert.NotEmpty(CharacterDataUtils.GetHeartsRequiredForVenueLoyaltyUnlockMessage(guest, venue));
    }

    /// <summary>Replaces icons by their names, and arrows by &gt;.</summary>
    private static string Plain(string text) => System.Text.RegularExpressions.Regex.Replace(
        text.Replace(Arrow, " > ").Replace("<sprite name=\"", "").Replace("\">", " "), "<.*?>", "").Replace('\n', '|');
}
