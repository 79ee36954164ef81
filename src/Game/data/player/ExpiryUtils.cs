/*
 * Works out when an item or a whole reward stops being available. The tag overload applies the
 * time rules, and the type overload finds an item's tags and passes them on. The reward overloads
 * combine the results of their contents, going back through the type overload for nested rewards.
 * The caller's now is handed down unchanged, so the parts are judged at the same moment.
 */
namespace Marrowick.Game;

/// <summary>
/// Expiry of limited items according to their tags, in Unix milliseconds of the server. 0 means "not available now",
/// <see cref="Never"/> means no end.
/// </summary>
public static class ExpiryUtils
{
    private const long Never = -1;
    private const long Unavailable = 0;

    public static long GetSoonestExpiryTimeMS(Tag[]? tags, DateTime now)
    {
        if (tags is null)
            return Never;
        // Checked before the end date, so items whose time has not come or is over give 0 instead
        // of a timestamp.
        if (TagUtils.DetermineTimeTenseForTags(tags, now) != TimeTense.Present)
            return Unavailable;
        return TagUtils.DetermineNextEndDateForTags(tags, now, out var end)
            ? DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(end)
            : Never;
    }

    public static long GetSoonestExpiryTimeMS(AwardableItemType itemType, int itemRefId, DateTime now)
    {
        var config = StaticConfigController.Instance;
        switch (itemType)
        {
            case AwardableItemType.CharacterSkin:
                return config.GetCharacterSkinById(itemRefId) is { } skin ? Of(skin.tags) : Unavailable;
            case AwardableItemType.AvatarItem:
                return config.GetAvatarItemById(itemRefId) is { } avatarItem ? Of(avatarItem.tags) : Unavailable;
            case AwardableItemType.AvatarOutfit:
                return config.GetAvatarSetById(itemRefId) is { } set
                    ? Soonest(set.avatarItems.Select(item => Of(item.tags)))
                    : Unavailable;
            case AwardableItemType.MapItem:
                return config.GetMapItemById(itemRefId) is { } mapItem ? Of(mapItem.tags) : Unavailable;
            case AwardableItemType.Reward:
                // An unknown reward gives Never, unlike the unknown items above, which give 0.
                return RewardManager.Instance.GetRewardSync(itemRefId) is { } reward
                    ? GetSoonestExpiryTimeMS(reward, now)
                    : Never;
            default:
                return Never;
        }

        long Of(Tag[] tags) => GetSoonestExpiryTimeMS(tags, now);
    }

    public static long GetSoonestExpiryTimeMS(RewardItemForClient? item, DateTime now) =>
        item is null ? Unavailable : GetSoonestExpiryTimeMS(item.type, item.refId, now);

    /// <summary>
    /// Soonest drops Never (-1) before taking the minimum: [-1, 500, 0] gives 0, [-1, 500] gives
    /// 500, and an empty reward gives -1.
    /// </summary>
    public static long GetSoonestExpiryTimeMS(RewardForClient reward, DateTime now) =>
        Soonest(reward.contents.Select(item => GetSoonestExpiryTimeMS(item, now)));

    /// <summary>Returns 0 if any of the parts is unavailable.</summary>
    private static long Soonest(IEnumerable<long> times) => times.Where(time => time >= 0).DefaultIfEmpty(Never).Min();
}
