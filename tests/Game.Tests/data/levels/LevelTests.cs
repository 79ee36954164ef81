/*
 * Checks the parsing of levels and their win conditions, the replacement of those conditions, and
 * the ordering of LevelInfo. Rows are built from the constant Required plus the members that a
 * test is about. The replacing test parses a level, passes it with a LevelConditions to the
 * copying constructor and compares the two levels. The ordering test needs no rows and builds its
 * LevelInfo objects directly.
 */
namespace Marrowick.Game.Tests;

public sealed class LevelTests : GameTest
{
    private const string Required =
        "'id':4, 'venueLayoutId':1, 'lockedByQuest':false, 'energyCost':5, 'forceMinQueueDelayForNumberOfParties':2, "
        + "'minQueueDelayInMilliseconds':0, 'maxQueueDelayInMilliseconds':0, 'endConditionTarget':60, "
        + "'infiniteEligible':false";

    /// <summary>
    /// The type is read without regard to case. A star takes precedence over an id, so id 2 with
    /// star 3 gives winId 3, and with neither the winId is 0. A missing rewardId counts as 1, while
    /// an explicit 0 removes the reward from the text.
    /// </summary>
    [Theory]
    [InlineData("'type':'hearts', 'target':5", Level.WinConditionType.Hearts, 0, "5 Hearts rwd=1")]
    [InlineData("'type':'Coins', 'target':5, 'id':2, 'rewardId':0", Level.WinConditionType.Coins, 2, "5 Coins")]
    [InlineData("'type':'coins', 'target':5, 'id':2, 'star':3", Level.WinConditionType.Coins, 3, "5 Coins rwd=1")]
    public void A_condition_earns_its_star(string row, Level.WinConditionType type, int winId, string text)
    {
        var condition = Rows.Read(Level.WinCondition.Parse, $"{{{row}}}");
        Assert.Equal((type, winId, text), (condition.type, condition.winId, condition.ToString()));
    }

    [Fact]
    public void An_unknown_condition_counts_coins_but_an_unknown_end_fails_the_level()
    {
        // The two enums fail differently. An unknown win type is logged and falls back to Coins,
        // but an unknown end type throws, and the message names the member at fault.
        ExpectError("Failed to parse type Smiles");
        Assert.Equal(
            Level.WinConditionType.Coins, Rows.Read(Level.WinCondition.Parse, "{'type':'smiles', 'target':1}").type);
        var fault = Assert.Throws<InvalidDataException>(
            () => Rows.Read(Level.Parse, $"{{{Required}, 'type':'story', 'endConditionType':'never'}}"));
        Assert.Contains("'endConditionType'", fault.Message);
    }

    /// <summary>
    /// The type unknown in the new conditions means that the level keeps its own, here story.
    /// Another type, such as vip, replaces it.
    /// </summary>
    [Theory]
    [InlineData(Level.LevelType.unknown, Level.LevelType.story)]
    [InlineData(Level.LevelType.vip, Level.LevelType.vip)]
    public void Other_conditions_replace_what_wins_and_ends_a_level(Level.LevelType type, Level.LevelType expected)
    {
        var level = Rows.Read(Level.Parse, $"{{{Required}, 'type':'story', 'endConditionType':'seconds'}}");
        var conditions = new LevelConditions
        {
            type = type,
            winConditions = [new Level.WinCondition(Level.WinConditionType.Hearts, 9, 1, 0, 1)],
            endConditionType = Level.EndConditionType.customers,
            endConditionTarget = 12,
        };

        var changed = new Level(level, conditions);

        Assert.Equal(
            (expected, Level.EndConditionType.customers, 12, 5, 3),
            (changed.type, changed.EndConType, changed.EndConTarget, changed.energyCost, changed.partyWaveSize));
        // The source level is read after the copy was made and still has no win condition, so the
        // constructor must not write to the level it copies.
        Assert.Equal("V0 C0 L4: ", level.ToString());
        Assert.EndsWith("9 Hearts rwd=1", changed.ToString());
    }

    /// <summary>
    /// The venue weighs most: venue 0 sorts before venue 1 although its chapter and level are 9. On
    /// the same path the type decides, so vip comes after story, but unknown compares as equal.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, Level.LevelType.unknown, 0)]
    [InlineData(1, 2, 3, Level.LevelType.story, 1)]
    [InlineData(1, 9, 9, Level.LevelType.vip, -1)]
    [InlineData(0, 9, 9, Level.LevelType.vip, 1)]
    public void A_level_of_unknown_type_equals_that_of_any(
        int venueId, int chapterId, int levelId, Level.LevelType type, int expected)
    {
        var level = new LevelInfo(1, 2, 3, Level.LevelType.vip);
        var other = new LevelInfo(venueId, chapterId, levelId, type);
        Assert.Equal(expected, Math.Sign(level.CompareTo(other)));
        Assert.Equal((expected == 0, expected > 0, expected < 0), (level == other, level > other, level < other));
        // The operator has to accept null on the right and answer false without throwing.
        Assert.False(level == null);
    }
}
