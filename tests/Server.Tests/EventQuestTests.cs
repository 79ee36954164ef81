/*
 * Plays one story level and one race with known deeds and checks how far each kind of quest about
 * events has come, then follows a weekly quest through its end and its return. AddQuests puts the
 * quests under test into the rule tables before they are read, and Play reports the same deeds
 * each time. The constructor sets the clock to a Thursday first, because which events and quests
 * are open depends on the day.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests quests about events, and those that belong to one.</summary>
public sealed class EventQuestTests : IDisposable
{
    /// <summary>
    /// First is the id of the first added quest, and the others follow in the order of s_Quests;
    /// AddQuests and the assertions both rely on this.
    /// </summary>
    private const int Coins = 1, First = 1901, PlayShifts = 921, Milo = 2;
    private const double Day = 24 * 60 * 60;

    private static readonly DateTimeOffset s_Thursday = new(2026, 6, 4, 12, 0, 0, TimeSpan.Zero);
    private static readonly LevelPath s_Race = new(1, 201, 1), s_Story = new(1, 1, 1);

    /// <summary>Types with their parameters, and what a race and its first place count.</summary>
    private static readonly (string Type, int X, int Y, int[] List, int Count)[] s_Quests =
    [
        ("playEventTemplateXLevelsNTimes", 1, 0, [], 1),
        ("playEventTemplateXLevelsNTimes", 2, 0, [], 0),
        ("beatEventTemplateXLevelScoreNTimes", 0, 0, [], 1),
        ("earnEventTemplateXProjectPointsN", 1, 0, [], 9000),
        ("serveCharacterXinEventTemplateYNTimes", Milo, 1, [], 3),
        ("serveCharacterXAtMaxHappinessInEventTemplateYNTimes", 0, 1, [], 2),
        ("serveSupplyInEventTemplateXFromListINTimes", 1, 0, [107, 108], 5),
        ("serveSupplyFromListINTimes", 0, 0, [107], 8),
        ("placeXRankOrBetterNTimesInEventTemplateY", 1, 1, [], 1),
    ];

    private readonly TestTurns m_Turns = new(AddQuests, player: "all");

    public EventQuestTests()
    {
        // Has to come before the player is created, so that his first turn already takes place on
        // the Thursday.
        m_Turns.Clock.Advance((s_Thursday - m_Turns.Clock.Date).TotalSeconds);
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        m_Turns.Do(QuestCalls.Show);
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Quests_about_an_event_count_only_what_happens_there()
    {
        // A run of 0 means no event. This shift may advance just the quest that names no event,
        // which thereby reaches 4 + 4 = 8 servings of supply 107.
        Play(s_Story, 0);
        var run = m_Turns.Do(EventCalls.Show).Events[0].Id;
        Play(s_Race, run);
        // The race must be over before its result can be claimed, and the claim is what counts for
        // the quest about ranks.
        m_Turns.Clock.Advance(Day);
        m_Turns.Do(turn => EventCalls.Claim(turn, new(run)));

        // Types are compared along with the counts, so that a failure names the quest.
        Assert.Equal(
            s_Quests.Select(quest => (quest.Type, quest.Count)),
            s_Quests.Select((quest, i) => (quest.Type, m_Turns.Do(turn => turn.State<QuestRecord>().Open[First + i].Progress))));
    }

    [Fact]
    public void The_quests_of_the_regatta_begin_anew_each_week_and_what_was_earned_comes_by_letter()
    {
        var run = m_Turns.Do(EventCalls.Show).Events[0].Id;
        // Three races complete the quest, but its reward is deliberately not collected.
        for (var i = 0; i < 3; i++)
            Play(s_Race, run);
        Assert.Equal(QuestRecord.Stage.ReadyToFinish, Find()!.Stage);

        m_Turns.Clock.Advance(Day);
        // By Friday the quest is gone, and the 600 coins that were earned but not collected wait
        // in a letter.
        m_Turns.Do(QuestCalls.Show);
        Assert.Null(Find());
        Assert.Contains(
            m_Turns.Do(turn => turn.State<InboxState>().Letters),
            entry => entry.Letter.Items is [{ Type: "currency", RefId: Coins, Quantity: 600 }]);

        // On the following Tuesday the quest is open again and has lost its earlier progress.
        m_Turns.Clock.Advance(4 * Day);
        m_Turns.Do(QuestCalls.Show);
        Assert.Equal(0, Find()!.Progress);

        QuestRecord.Quest? Find() => m_Turns.Do(turn => turn.State<QuestRecord>().Open.GetValueOrDefault(PlayShifts));
    }

    [Fact]
    public void A_quest_that_nothing_counts_is_an_error()
    {
        using var turns = new TestTurns(tables => Add(tables, First, "danceXNTimes", 1, 0, []));
        // No counter knows this type. The error appears when the quest table is fetched, not while
        // the turns are set up.
        Assert.Throws<InvalidDataException>(turns.Rules.Get<QuestTable>);
    }

    private static void AddQuests(JsonObject tables)
    {
        foreach (var (i, (type, x, y, list, _)) in s_Quests.Index())
            Add(tables, First + i, type, x, y, list);
    }

    /// <summary>
    /// The goal n is 10,000, above the highest expected count of 9000, so no added quest completes
    /// and its progress stays readable.
    /// </summary>
    private static void Add(JsonObject tables, int id, string type, int x, int y, int[] list) =>
        tables["quests"]!.AsArray().Add(new JsonObject
        {
            ["id"] = id,
            ["type"] = type,
            ["vars"] = new JsonObject
            {
                ["x"] = x, ["y"] = y, ["n"] = 10_000, ["i"] = new JsonArray([.. list.Select(each => (JsonNode)each)]),
            },
            ["venueId"] = 1,
            ["chapterId"] = 1,
            ["server"] = new JsonObject { ["beginsStarted"] = true },
        });

    /// <summary>
    /// Guest 3 and supply 101 appear in no quest and must not be counted. For the list 107 and 108
    /// one race gives 4 + 1 = 5, and for Milo 3 served and 2 delighted.
    /// </summary>
    private void Play(LevelPath level, int run) => m_Turns.Do(turn => Shifts.Finish(
        turn,
        Shifts.Start(turn, level, eventId: run),
        new LevelResult(9000, 0, 0, [], [])
        {
            Deeds = new()
            {
                GuestsServed = new Dictionary<int, int> { [Milo] = 3, [Milo + 1] = 1 },
                GuestsDelighted = new Dictionary<int, int> { [Milo] = 2 },
                SuppliesServed = new Dictionary<int, int> { [101] = 9, [107] = 4, [108] = 1 },
            },
        }));
}
