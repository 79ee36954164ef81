/*
 * Checks how the configuration document is parsed, merged with overrides and linked, and how later
 * server answers change its unlock data. The tests parse small documents through the helpers at
 * the end, which supply the members each document or answer needs. Merging creates a new
 * configuration, whereas post-processing and server answers work on the existing records, so
 * several tests keep a reference and look at it again afterwards.
 */
namespace Marrowick.Game.Tests;

public sealed class StaticConfigTests : GameTest
{
    /// <summary>
    /// Stops after 'startDate': so that each row can append its own number, in milliseconds since
    /// the Unix epoch.
    /// </summary>
    private const string Dates = "'locIdName':'', 'locIdDescription':'', 'locIdHelp':'', 'locIdHelp2':'', "
        + "'locIdHelp3':'', 'avatarItemSetId':0, 'endDate':0, 'startDate':";

    /// <summary>
    /// Members that a character row needs besides its id, without braces, so that tests can add
    /// more.
    /// </summary>
    private const string Character = "'type':'Speedy', 'locIdName':'', 'locIdBio':'', 'initialMood':0, "
        + "'tipPercent':0, 'processingTimeModifier':1, 'orderDelayModifier':1";

    /// <summary>Distinguishes rows with the same id.</summary>
    private static readonly Dictionary<string, Func<StaticConfig, IEnumerable<string>>> s_Shown = new()
    {
        ["costs"] = config => config.costs.Values.Select(cost => $"{cost.id}{cost.name}"),
        ["tags"] = config => config.tags.Select(tag => $"{tag.id}{tag.locIdName}"),
        ["episodes"] = config => config.episodes.Select(
            episode => $"{episode.startDate.Subtract(DateTime.UnixEpoch).TotalMilliseconds}:{episode.currencyId}"),
        ["dailyDripDays"] = config => config.dailyDripDays.Select(
            drip => $"{drip.Key}:{string.Join(',', drip.Value.Select(day => day.dayNum))}"),
    };

    public StaticConfigTests() => ExpectErrors("MISSING CONFIG");

    /// <summary>
    /// Each table has its own rule. Costs keep the place of the first row with an id but the
    /// content of the last, and new ids go to the end. Tags are sorted by id. Episodes are matched
    /// by start date and sorted only when merged, even if nothing is overridden. For daily drips an
    /// override replaces all days of its drip: days 1 and 2 of drip 3 give way to day 7.
    /// </summary>
    [Theory]
    [InlineData("costs", "{'id':2, 'name':'a'}, {'id':1, 'name':'b'}, {'id':2, 'name':'c'}", "", "2c 1b", "2c 1b")]
    [InlineData("costs", "{'id':2, 'name':'a'}, {'id':1, 'name':'b'}",
        "{'id':3, 'name':'x'}, {'id':2, 'name':'y'}", "2a 1b", "2y 1b 3x")]
    [InlineData("costs", "", "{'id':3, 'name':'x'}", "", "3x")]
    [InlineData("tags", "{'id':'c'}, {'id':'a'}", "{'id':'b'}, {'id':'a', 'locIdName':'2'}", "a c", "a2 b c")]
    [InlineData("episodes", $"{{'currencyId':1, {Dates}9}}, {{'currencyId':2, {Dates}5}}", "", "9:1 5:2", "5:2 9:1")]
    [InlineData("episodes", $"{{'currencyId':1, {Dates}9}}, {{'currencyId':2, {Dates}5}}",
        $"{{'currencyId':3, {Dates}9}}, {{'currencyId':4, {Dates}7}}", "9:1 5:2", "5:2 7:4 9:3")]
    [InlineData("dailyDripDays", "{'dripId':3, 'day':2}, {'dripId':4, 'day':1}, {'dripId':3, 'day':1}",
        "{'dripId':3, 'day':7}", "3:1,2 4:1", "3:7 4:1")]
    public void Overrides_take_the_place_of_whole_rows(
        string table, string rows, string overrides, string alone, string merged)
    {
        var config = Parse($"'{table}':[{rows}]");
        // Without overrides the table is left out altogether instead of being sent as an empty
        // list.
        var changes = Rows.Read(StaticConfig.ParseOverrides, overrides == "" ? "{}" : $"{{'{table}':[{overrides}]}}");

        Assert.Equal(alone, string.Join(' ', s_Shown[table](config)));
        Assert.Equal(merged, string.Join(' ', s_Shown[table](new StaticConfig(config, changes))));
        // Repeats the first check, because merging must not touch the configuration it starts
        // from.
        Assert.Equal(alone, string.Join(' ', s_Shown[table](config)));
    }

    [Fact]
    public void Overrides_reach_the_constants()
    {
        // The helper already adds an empty list of constants, so the value begins at its default
        // of 100; the empty currencies only complete the document.
        var config = Parse("'currencies':[]");
        var changes = Rows.Read(StaticConfig.ParseOverrides, "{'constants':[{'id':'questAdRewardId', 'value':5}]}");
        Assert.Equal((100, 5),
            (config.constants!.questAdRewardId, new StaticConfig(config, changes).constants!.questAdRewardId));
    }

    /// <summary>
    /// A damaged conversation is reported and left out while the rest is read. In the other tables
    /// a single bad row makes the whole document fail.
    /// </summary>
    [Theory]
    [InlineData("conversations", "{'id':1, 'speakers':5}, {'id':2}", true)]
    [InlineData("costs", "{'id':'x', 'name':''}", false)]
    [InlineData("rewards", "{'id':'x', 'name':'', 'locIdName':'', 'locIdDescription':''}", false)]
    public void Only_a_conversation_may_be_damaged(string table, string rows, bool isRead)
    {
        ExpectErrors($"for key '{table}'!");
        if (isRead)
            Assert.Equal([2], Parse($"'{table}':[{rows}]").conversations.Keys);
        else
            Assert.ThrowsAny<Exception>(() => Parse($"'{table}':[{rows}]"));
    }

    [Fact]
    public void Records_find_one_another_by_their_ids()
    {
        const string Item = "'name':'', 'locIdName':'', 'locIdDescription':''";
        const string Quest = "'type':'watchAd', 'venueId':1, 'chapterId':1, 'priority':1";
        // The gaps are deliberate: category 9, character 0 and venue 8 do not exist, and two
        // conversations share a name. The checks below show what each reference then becomes.
        var config = Parse($$"""
            'avatarItemCategories': [{'id':1, 'parentId':0, 'name':'accessories'}],
            'avatarItemSets': [{'id':5, 'name':'', 'locIdName':'', 'rewardId':0}],
            'avatarItems': [{'id':1, 'setId':5, 'categoryId':1, {{Item}}},
                            {'id':2, 'setId':5, 'categoryId':9, {{Item}}}],
            'characters': [{'id':3, {{Character}}}],
            'conversations': [{'id':1, 'name':'hello'}, {'id':2, 'name':'hello'},
                              {'id':3, 'speakers':[{'characterId':0}, {'characterId':3}]}],
            'neighborhoods': [{'id':1, 'locIdName':'', 'locIdDescription':'', 'name':'', 'venueIds':[8],
                               'idOfStarCurrency':7}],
            'quests': [{'id':1, 'lookup':'first', 'limitedTimeId':4, {{Quest}}},
                       {'id':2, 'limitedTimeId':4, {{Quest}}}],
            'questLimitedTimeConfigs': [{'limitedTimeId':4, 'priority':1, 'questChainIds':[1, 2]}]
            """);
        ExpectError("Neighborhood with id 1 references invalid venue id 8!");

        config.DoPostProcessing();
        // Overrides may arrive later and link the same records again.
        config.DoPostProcessing();

        // Each item appears once although the records were linked twice, so linking must rebuild
        // such lists and not add to them.
        Assert.Equal([1, 2], config.avatarSets[5].avatarItems.Select(item => item.id));
        Assert.Equal(
            [AvatarItem.CategoryType.Accessory, AvatarItem.CategoryType.Torso],
            config.avatarItems.Values.Select(item => item.categoryType));
        // Speaker 0 has no character and stays null without an error.
        Assert.Equal([null, 3], config.conversations[3].speakers.Select(speaker => speaker.character?.id));
        // Conversation 3 has no name and is missing from this index. Of the two called "hello" the
        // later one, id 2, is kept.
        Assert.Equal(["hello"], config.conversationsByName.Keys);
        Assert.Equal(2, config.conversationsByName["hello"].id);
        // The quests are found under 0, not under their limitedTimeId 4, and in the order of
        // questChainIds.
        Assert.Equal([1, 2], config.questConfigsByLtEventId[0].Select(quest => quest.id));
        // The first quest of a chain has no predecessor and gives -1; the second gives 1.
        Assert.Equal([-1, 1], config.questConfigs.Values.Select(quest => quest.GetPreviousLimitedTimeQuestId()));
    }

    [Fact]
    public void The_server_moves_the_unlocks_of_upgrades_until_the_game_restarts()
    {
        // Has no unlock of its own, so the path checked below can only come from the server.
        const string Upgrade = "'characterLevelRequired':1, 'heartsToUnlock':1, 'venueId':1, 'level':2";
        var config = Parse($"'characters':[{{'id':3, {Character}, 'venueLevels':[{{{Upgrade}}}]}}]");
        // Held on to because the answer has to change this very record, not a copy of it.
        var loyalty = config.characters[3].venueLevels[0];
        // Listeners must survive when their manager is recreated.
        CharacterHttpController.Instance.Destroy();

        // Sends an upgrade for the same character, venue and level whose unlock lies in venue 1,
        // chapter 2 and the level given.
        void Answer(int levelId) => CharacterHttpController.Instance.HandleGetUpgradesResponse(
            Read<CharacterGetUpgradesResponse>($$"""
                'venueToCharacterLoyaltyLevels':[{'1':[{'id':3, 'level':1}]}],
                'characterVenueUpgrades':[{'id':3, {{Upgrade}}, {{Unlock(levelId)}}}]
                """));

        Answer(4);
        Assert.Equal(new LevelPath(1, 2, 4), loyalty.UnlockPath);

        // The restart parts this configuration from the server's answers, so the next one leaves
        // it at level 4 instead of moving it to 5.
        OnGameRestart.Post();
        Answer(5);
        Assert.Equal(new LevelPath(1, 2, 4), loyalty.UnlockPath);
    }

    [Fact]
    public void What_the_player_owns_has_nothing_left_to_unlock()
    {
        // The rows below contain only ids and levels, which is enough for this test but is
        // reported.
        ExpectErrors("Missing non optional field");
        var config = Parse("""
            'stations':[{'id':5, 'levels':[{'level':2}, {'level':3}]}],
            'supplies':[{'id':6, 'type':'Food', 'levels':[{'level':2}]}]
            """);
        // Station 5 is already at level 3, so that level loses its unlock in spite of the 4 sent
        // with it. Supply 6 is at level 1, so its level 2 takes the 4. Station 9 is not in the
        // configuration and is passed over.
        VenueStoreManager.Instance.HandleVenueStoreResponse(Read<VenueStoreResponse>($$"""
            'stationUpgrades':[{'id':5, 'level':3, {{Unlock(4)}}}, {'id':9, 'level':1}], 'stations':[{'id':5, 'level':3}],
            'supplyUpgrades':[{'id':6, 'level':2, {{Unlock(4)}}}], 'supplies':[{'id':6, 'level':1}]
            """));
        var next = Read<VenueUpgradeResponse>(
            $"'nextLevel':{{'id':5, 'level':2, {Unlock(7)}}}",
            new VenueUpgradeRequest(
                VenueUpgradeRequest.Type.StationLevel, Level.LevelType.story, 1, 5, 1, null, null));
        // The answer to an upgrade names the next level, and this gives level 2 of station 5 its
        // unlock at 7.
        PlayerDataController.Instance.HandleVenueUpgradeResponse(next);

        // The pairs are chapter and level, in the order station level 2, station level 3, supply
        // level 2.
        Assert.Equal(
            [(2, 7), (0, 0), (2, 4)],
            config.stations[5].levels.Values.Concat<AUpgradeLevel>(config.supplies[6].levels.Values)
                .Select(level => (level.unlockChapterId, level.unlockLevelId)));
    }

    /// <summary>
    /// Venue and chapter are fixed, so the tests tell unlocks apart by the level alone.
    /// </summary>
    private static string Unlock(int levelId) => $"'unlock':{{'venueId':1, 'chapterId':2, 'levelId':{levelId}}}";

    /// <summary>
    /// Fills a response through Init from parsed members, marked as successful. The request may be
    /// left out for answers whose handling does not look at it.
    /// </summary>
    private static T Read<T>(string members, HttpRequest? request = null) where T : HttpResponse, new()
    {
        var answer = new T();
        answer.Init(request!, Rows.Object($"{{'success':true, {members}}}"));
        return answer;
    }

    /// <summary>
    /// Adds the list of constants itself, so the tables passed in must not contain one.
    /// </summary>
    private static StaticConfig Parse(string tables) => Rows.Read(StaticConfig.Parse, $"{{'constants':[], {tables}}}");
}
