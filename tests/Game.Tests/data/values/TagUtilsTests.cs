/*
 * Checks how TagUtils judges a set of dated tags at a given time: whether it lies ahead, runs or
 * is over, when it next ends or starts, and how a tag is found by id. The time is passed in as a
 * parameter, so no clock or game state is needed. Tests write ranges as day numbers, which Tags
 * and Day turn into dates.
 */
namespace Marrowick.Game.Tests;

public sealed class TagUtilsTests
{
    /// <summary>
    /// Day 0; the day numbers in the rows are counted from here.
    /// </summary>
    private static readonly DateTime s_Start = new(2030, 1, 1);

    /// <param name="tags">First and last day of each tag. 0 means no start or no end.</param>
    /// <param name="nextEnd">0 for none.</param>
    [Theory]
    [InlineData("1-10 8-20", 0, TimeTense.Future, 20, 1)]
    [InlineData("1-10 8-20", 9, TimeTense.Present, 20, 0)]
    [InlineData("8-20 1-10 20-30 40-50", 9, TimeTense.Present, 30, 40)]
    [InlineData("1-10", 10, TimeTense.Past, 0, 0)]
    [InlineData("1-10 5-0", 2, TimeTense.Present, 0, 0)]
    [InlineData("0-10", 2, TimeTense.Present, 10, 0)]
    [InlineData("0-0", 2, TimeTense.Present, 0, 0)]
    [InlineData("", 2, TimeTense.Present, 0, 0)]
    public void Times_that_overlap_are_one(string tags, int day, TimeTense tense, int nextEnd, int nextStart)
    {
        // In "8-20 1-10 20-30 40-50" on day 9, the ranges 1-10, 8-20 and 20-30 overlap or touch
        // and so form one stretch that ends on day 30; the next start is 40. The order of the tags
        // does not matter. An open end, as in "1-10 5-0", leaves the whole stretch without an end.
        var row = Tags(tags);
        var now = Day(day);
        Assert.Equal(tense, TagUtils.DetermineTimeTenseForTags(row, now));
        Assert.Equal(nextEnd > 0, TagUtils.DetermineNextEndDateForTags(row, now, out var end));
        // When there is no such date, the out value must be the default.
        Assert.Equal(nextEnd > 0 ? Day(nextEnd) : default, end);
        Assert.Equal(nextStart > 0, TagUtils.DetermineNextStartDateForTags(row, now, out var start));
        Assert.Equal(nextStart > 0 ? Day(nextStart) : default, start);
    }

    /// <summary>
    /// Before the start the time left is 0, not the time until the end. Without an end it is
    /// infinite.
    /// </summary>
    [Theory]
    [InlineData("1-10", 0, 0)]
    [InlineData("1-10", 9, 24 * 60 * 60)]
    [InlineData("1-0", 9, double.PositiveInfinity)]
    public void The_time_left_is_told_in_seconds(string tags, int day, double expected) =>
        Assert.Equal(expected, TagUtils.DetermineTimeUntilEndForTags(Tags(tags), Day(day)));

    /// <summary>
    /// No tags at all means not active here, although the tense of an empty set is Present.
    /// </summary>
    [Theory]
    [InlineData("1-10 0-0", 20, true)]
    [InlineData("1-10", 20, false)]
    [InlineData("", 20, false)]
    public void A_tag_without_dates_is_always_active(string tags, int day, bool expected) =>
        Assert.Equal(expected, TagUtils.AreAnyTagsActive(Tags(tags), Day(day)));

    [Fact]
    public void A_tag_is_found_by_its_id_in_the_order_of_the_ids()
    {
        // Binary search needs the array in the same order that the search itself uses. The ids
        // differ in case or by an underscore, where kinds of text comparison disagree.
        Tag[] tags = [.. ((string[])["b", "B", "a_1", "a1"]).Select(id => new Tag(id, "", "", default)).Order()];
        foreach (var tag in tags)
            Assert.Same(tag, tags[TagUtils.BinarySearchForTagById(tags, tag.id)]);
        Assert.True(TagUtils.BinarySearchForTagById(tags, "c") < 0);
    }

    private static DateTime Day(int day) => s_Start.AddDays(day);

    private static Tag[] Tags(string days) =>
    [
        .. from range in days.Split(' ', StringSplitOptions.RemoveEmptyEntries)
           let ends = range.Split('-').Select(day => day == "0" ? default : Day(int.Parse(day))).ToArray()
           select new Tag(range, "", "", new DateRange(ends[0], ends[1])),
    ];
}
