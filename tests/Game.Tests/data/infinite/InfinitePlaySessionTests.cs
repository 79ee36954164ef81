/*
 * Checks how InfinitePlaySession.Parse turns an answer of the server into a session and into the
 * level that is played next. One test reads an empty answer as a locked mode, the other follows
 * the win and end conditions into levelOverride and its text.
 */
namespace Marrowick.Game.Tests;

public sealed class InfinitePlaySessionTests : GameTest
{
    private const string Level = "'currentLevelId':{'venueId':1, 'chapterId':3, 'levelId':10}, ";

    [Fact]
    public void Nothing_in_the_answer_means_that_the_mode_is_locked()
    {
        var locked = Rows.Read(InfinitePlaySession.Parse, "{}");
        Assert.Equal("Locked ", locked.ToString());
        // A locked session still has a levelOverride, so the path has to be tested with IsDefined
        // and not the override with null.
        Assert.False(locked.levelOverride.Selection.path.IsDefined);
    }

    /// <summary>
    /// An end target of 0 means no end condition, so the text then lacks its "End:" part even
    /// though a type is given.
    /// </summary>
    [Theory]
    [InlineData(0, "V1 C3 L10 infinite Easy. 1 of 4 Hearts rwd=1, 8 Hearts rwd=1")]
    [InlineData(90, "V1 C3 L10 infinite Easy. 1 of 4 Hearts rwd=1, 8 Hearts rwd=1 End:seconds=90")]
    public void The_stars_of_the_next_level_begin_at_one(int target, string text)
    {
        var next = Rows.Read(InfinitePlaySession.Parse, $$"""
            { {{Level}} 'currentLevelCount':5, 'expires':0, 'currentLevelHard':false,
              'endConditionType':'seconds', 'endConditionTarget':{{target}}, 'winConditionsMet':[7],
              'winConditions':[{'type':'hearts', 'target':4, 'star':3}, {'type':'hearts', 'target':8, 'star':4}] }
            """).levelOverride;
        // The answer numbers the stars 3 and 4, but the level has to offer them as 1 and 2.
        Assert.Equal([1, 2], next.WinConditions.Select(condition => condition.winId));
        Assert.Equal(text, next.ToString());
    }
}
