using System.Collections;

namespace Marrowick.Game;

/// <summary>
/// Combines the periods of several tags. Tags without dates are always active, but ignored when calculating dates.
/// </summary>
public static class TagUtils
{
    public static readonly Tag[] EMPTY_TAGS_ARRAY = [];
    public static readonly TagStringComparer TAG_STRING_COMPARER = new();

    /// <param name="tags">Sorted by id.</param>
    /// <returns>A negative value when not found.</returns>
    public static int BinarySearchForTagById(Tag[]? tags, string? id) =>
        tags is null || id is null ? -1 : Array.BinarySearch(tags, id, TAG_STRING_COMPARER);

    /// <summary>Skips unknown ids.</summary>
    public static void ResolveTagIdReferences(
        StaticConfig? staticConfig, string[]? tagIds, out Tag[] resolvedTagRefs) =>
        resolvedTagRefs = staticConfig is null || tagIds is null ? EMPTY_TAGS_ARRAY : staticConfig.GetTags(tagIds);

    public static bool AreTagsTimeLimited(Tag[]? tags) => tags is not null && tags.Any(tag => tag.dateRange.IsDefined);

    /// <summary>Returns true if any tag has no dates.</summary>
    public static bool AreTagsNotTimeLimited(Tag[]? tags) =>
        tags is not null && tags.Any(tag => !tag.dateRange.IsDefined);

    /// <summary>Returns present if any tag is active, otherwise future if any is upcoming.</summary>
    public static TimeTense DetermineTimeTenseForTags(Tag[]? tags, DateTime now)
    {
        TimeTense? found = null;
        foreach (var tag in tags ?? [])
        {
            if (!tag.dateRange.IsDefined)
                continue;
            var tense = tag.dateRange.GetTimeTense(now);
            if (tense == TimeTense.Present)
                return tense;
            if (found != TimeTense.Future)
                found = tense;
        }
        return found ?? TimeTense.Present;
    }

    /// <summary>
    /// Returns the end of the current or next period, treating overlapping tags as one. Returns false when it has no
    /// end.
    /// </summary>
    public static bool DetermineNextEndDateForTags(Tag[]? tags, DateTime now, out DateTime nextEndDate)
    {
        var ranges = (tags ?? []).Select(tag => tag.dateRange).ToArray();
        var end = ranges
            .Where(range => range.IsEndDefined && range.endDate > now)
            .Select(range => range.endDate)
            .DefaultIfEmpty()
            .Min();
        nextEndDate = default;
        if (end == default)
            return false;

        for (var hasMoved = true; hasMoved;)
        {
            hasMoved = false;
            foreach (var range in ranges.Where(range => range.IsDefined && range.HasStarted(end)))
            {
                if (!range.IsEndDefined)
                    return false;
                if (range.endDate > end)
                {
                    end = range.endDate;
                    hasMoved = true;
                }
            }
        }
        nextEndDate = end;
        return true;
    }

    /// <summary>Returns the start of the next period after the current one. Returns false when there is none.</summary>
    public static bool DetermineNextStartDateForTags(Tag[]? tags, DateTime now, out DateTime nextStartDate)
    {
        nextStartDate = default;
        var ranges = (tags ?? []).Select(tag => tag.dateRange).ToArray();
        for (var hasMoved = true; hasMoved;)
        {
            hasMoved = false;
            foreach (var range in ranges)
            {
                if (!range.IsActive(now))
                    continue;
                if (!range.IsEndDefined)
                    return false;
                now = range.endDate;
                hasMoved = true;
            }
        }
        nextStartDate = ranges
            .Where(range => range.startDate > now)
            .Select(range => range.startDate)
            .DefaultIfEmpty()
            .Min();
        return nextStartDate != default;
    }

    /// <summary>Returns seconds: 0 when no tag is active, infinity when there is no end.</summary>
    public static double DetermineTimeUntilEndForTags(Tag[]? tags, DateTime now)
    {
        if (DetermineTimeTenseForTags(tags, now) != TimeTense.Present)
            return 0;
        return DetermineNextEndDateForTags(tags, now, out var end)
            ? (end - now).TotalSeconds
            : double.PositiveInfinity;
    }

    /// <summary>May return a tag without dates.</summary>
    public static Tag? GetActiveTimeLimitedTag(Tag[]? tags, DateTime now) =>
        tags?.FirstOrDefault(tag => tag.dateRange.IsActive(now));

    public static Tag? GetActiveTimeLimitedTag(string[]? tagIds, DateTime now, StaticConfig? staticConfig)
    {
        ResolveTagIdReferences(staticConfig, tagIds, out var tags);
        return GetActiveTimeLimitedTag(tags, now);
    }

    public static bool HasActiveTimeLimitedTag(Tag[]? tags, DateTime now) =>
        GetActiveTimeLimitedTag(tags, now) is not null;

    public static bool HasActiveTimeLimitedTag(string[]? tagIds, DateTime now, StaticConfig? staticConfig) =>
        GetActiveTimeLimitedTag(tagIds, now, staticConfig) is not null;

    public static bool AreAnyTagsActive(Tag[]? tags, DateTime now) => HasActiveTimeLimitedTag(tags, now);

    /// <param name="tags">Comma-separated ids.</param>
    public static bool AreAnyTagsActive(string tags, DateTime now) =>
        HasActiveTimeLimitedTag(tags.Split(','), now, StaticConfigController.Instance.Config);

    /// <summary>Uses server time.</summary>
    public static List<Tag> GetAllActiveTags()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return [.. (StaticConfigController.Instance.Config?.tags ?? []).Where(tag => tag.dateRange.IsActive(now))];
    }

    /// <summary>Compares tags with ids, for binary searches.</summary>
    public sealed class TagStringComparer : IComparer
    {
        public int Compare(object? x, object? y) => string.CompareOrdinal(IdOf(x), IdOf(y));

        private static string? IdOf(object? tagOrId) => tagOrId is Tag tag ? tag.id : tagOrId as string;
    }
}
