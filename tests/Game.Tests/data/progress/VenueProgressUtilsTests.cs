/*
 * Checks how VenueProgressUtils picks levels and measures progress over venues, chapters and
 * levels. The constructor builds the same six levels for each test, named venue.chapter.level,
 * with no venue 3. Town.Play then logs in a player whose progress gives a path and its stars,
 * where 0 means unlocked but not won and an absent level is still locked. The utilities read both
 * from the controllers, so Town.Play has to come before the question.
 */
namespace Marrowick.Game.Tests;

public sealed class VenueProgressUtilsTests : GameTest
{
    public VenueProgressUtilsTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 1.1.2 1.1.3 1.2.1 2.1.1 4.1.1");
    }

    /// <summary>
    /// Without a quest chapter the search starts at the latest venue and chapter, so 1.2.1 with two
    /// stars comes before the unplayed 1.1.1. Within a chapter the fewest stars win, and a tie goes
    /// to the first level. If the latest venue is full, an earlier one is taken, and if all are
    /// full, the latest is returned. Venue 9 is not configured and is ignored.
    /// </summary>
    [Theory]
    [InlineData("1.1.1:1 1.1.2:1", "V1 C1 L1")]
    [InlineData("1.1.1:1 1.1.2:0", "V1 C1 L2")]
    [InlineData("1.1.1:3 1.1.2:2", "V1 C1 L2")]
    [InlineData("1.1.1:0 1.2.1:2", "V1 C2 L1")]
    [InlineData("1.1.1:0 2.1.1:2", "V2 C1 L1")]
    [InlineData("1.1.1:2 2.1.1:3", "V1 C1 L1")]
    [InlineData("1.1.1:3 2.1.1:3", "V2 C1 L1")]
    [InlineData("1.1.1:0 9.1.1:0", "V1 C1 L1")]
    [InlineData("", null)]
    public void The_player_is_sent_where_stars_are_left(string progress, string? expected)
    {
        Town.Play(progress);
        Assert.Equal(expected, VenueProgressUtils.FindLevelToEarnStars()?.Path.ToString());
    }

    /// <summary>
    /// Any unlocked level without a star comes first, even in another venue. If there is none, the
    /// quest chapter is searched: 1.1.2 with one star is chosen although the later 1.2.1 has one
    /// too.
    /// </summary>
    [Theory]
    [InlineData("1.1.1:1 1.1.2:0", "V1 C1 L2")]
    [InlineData("1.1.1:1 1.1.2:2 1.2.1:0", "V1 C2 L1")]
    [InlineData("1.1.1:1 1.1.2:2 1.2.1:1 2.1.1:0", "V2 C1 L1")]
    [InlineData("1.1.1:2 1.1.2:1 1.2.1:1", "V1 C1 L2")]
    public void A_new_level_comes_before_replays_in_the_chapter_of_the_quests(string progress, string expected)
    {
        Town.Play(progress);
        // This makes chapter 1 of venue 1 the quest chapter, which FindLevelToEarnStars takes into
        // account.
        QuestManager.Instance.HandleUpdatedQuestList([], new ChapterQuestProgress(new ChapterPath(1, 1)), null, null);
        Assert.Equal(expected, VenueProgressUtils.FindLevelToEarnStars()?.Path.ToString());
    }

    /// <summary>
    /// Chapter 2 counts once the unlocked levels of chapter 1 have a star each: with 1.1.2 at 0 the
    /// answer stays 1 although 1.2.1 is unlocked. Locked levels offer no stars, so 1.1.1 and 1.1.2
    /// at three leave none, even though 1.1.3 exists. A venue without progress gives -1.
    /// </summary>
    [Theory]
    [InlineData("1.1.1:3 1.1.2:0", 1, true)]
    [InlineData("1.1.1:3 1.1.2:3", 1, false)]
    [InlineData("1.1.1:1 1.1.2:2 1.2.1:0", 2, true)]
    [InlineData("1.1.1:1 1.1.2:0 1.2.1:0", 1, true)]
    [InlineData("2.1.1:1", -1, false)]
    public void A_chapter_is_behind_the_player_when_each_level_has_a_star(
        string progress, int chapterId, bool hasStarsLeft)
    {
        Town.Play(progress);
        Assert.Equal(chapterId, VenueProgressUtils.GetHighestUnlockedChapterIdInVenue(1));
        Assert.Equal(hasStarsLeft, VenueProgressUtils.AreStarsAvailableForChapter(1, 1));
    }

    /// <summary>
    /// The place in the story decides and not the stars. With no progress the level named by the
    /// arguments is returned.
    /// </summary>
    [Theory]
    [InlineData("1.1.1:0 1.1.2:0 2.1.1:0", "V2 C1 L1")]
    [InlineData("1.1.1:0 1.1.2:0", "V1 C1 L2")]
    [InlineData("", "V1 C1 L1")]
    public void The_highest_level_is_the_last_one_unlocked(string progress, string expected)
    {
        Town.Play(progress);
        Assert.Equal(expected, VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path.ToString());
    }

    /// <summary>
    /// Venue 3 is missing, so the story ends with venue 2 and level 4.1.1 is not asked for. All
    /// levels before the gap need three stars, so two stars in 2.1.1, or no progress there, mean
    /// that the end is not reached.
    /// </summary>
    [Theory]
    [InlineData("1.1.1:3 1.1.2:3 1.1.3:3 1.2.1:3 2.1.1:3", true)]
    [InlineData("1.1.1:3 1.1.2:3 1.1.3:3 1.2.1:3 2.1.1:2", false)]
    [InlineData("1.1.1:3 1.1.2:3 1.1.3:3 1.2.1:3", false)]
    public void The_story_ends_before_the_first_missing_venue(string progress, bool expected)
    {
        Town.Play(progress);
        Assert.Equal(expected, VenueProgressUtils.EndOfContentUnlocked());
    }
}
