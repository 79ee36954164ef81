/*
 * Decides whether a package is on sale, what it contains and when it may pop up by itself.
 * CanAutoPop only checks; the caller has to call MarkAsAutoPopped after a display, or the limits
 * never advance. Both share three values in the local save, stored per package id.
 */
namespace Marrowick.Game;

/// <summary>Availability, contents and automatic display of a package.</summary>
public sealed partial class StorePackage
{
    private const long Minute = 60_000;
    private const long Day = 24 * 60 * Minute;

    public bool HasExpiryTime() => endDate > 0;

    /// <summary>A package without an end is inactive, unless it sells a skin of the helper chef.</summary>
    public bool IsActive(long serverTimeMS) =>
        isSuperChefSkinPackage || HasExpiryTime() && serverTimeMS >= startDate && serverTimeMS < endDate;

    /// <summary>
    /// The end is exclusive: with endDate 1000 the package is expired at 1000 but not at 999.
    /// Without an end it never expires.
    /// </summary>
    public bool IsExpired(long serverTimeMS) => HasExpiryTime() && serverTimeMS >= endDate;

    /// <summary>Returns the only item of the reward; throws when there is not exactly one.</summary>
    public RewardItemForClient GetRewardItem() =>
        reward?.GetItem()
        ?? throw new InvalidOperationException("RewardForClient.GetRewardItem() called but reward is null");

    /// <param name="expandLootTable">Return the possible contents instead of the loot table itself.</param>
    public List<RewardItemForClient> GetContents(bool expandLootTable)
    {
        // Expands only when the loot table is the sole content; a table next to other items is
        // returned as it is.
        if (expandLootTable && reward is { contents: [{ type: AwardableItemType.LootTable }] })
        {
            return [.. loot.Select(entry => new RewardItemForClient(
                entry.quantity, StaticConfig.QualityType.kUndefined, entry.refId, entry.type, percentChance: 1))];
        }
        // Returns a new list, empty without a reward, so callers can add or remove items without
        // altering the package.
        return [.. reward?.contents ?? []];
    }

    /// <summary>
    /// Needs a daily maximum of at least 1, an elapsed cooldown and either pops left or a day
    /// window that is over. With a maximum of 2 and a cooldown of 30, pops at R and 30 minutes
    /// later use up the window, and the next waits until R + 86,400,000 ms.
    /// </summary>
    public bool CanAutoPop()
    {
        var now = ServerTimeController.Instance.GetServerTimeMS();
        return maxAutoPopsPerDay >= 1
            && (autoPopCooldownInMinutes <= 0 || now >= LastPopTime + autoPopCooldownInMinutes * Minute)
            && (AutoPopsRemaining >= 1 || now >= AutoPopDayRollover + Day);
    }

    public void MarkAsAutoPopped()
    {
        var now = ServerTimeController.Instance.GetServerTimeMS();
        LastPopTime = now;
        // The window runs 24 hours from the pop that opened it, not by calendar day. The refill
        // comes before the decrement, so this pop counts too: a maximum of 3 leaves 2.
        if (now >= AutoPopDayRollover + Day)
        {
            AutoPopDayRollover = now;
            AutoPopsRemaining = maxAutoPopsPerDay;
        }
        AutoPopsRemaining--;
    }

    private long LastPopTime
    {
        get => LocalSaveManager.Instance.GetLongValue(KeyOf("lastPopTime"));
        set => LocalSaveManager.Instance.SetLongValue(KeyOf("lastPopTime"), value);
    }

    private long AutoPopDayRollover
    {
        get => LocalSaveManager.Instance.GetLongValue(KeyOf("autoPopDayRollover"));
        set => LocalSaveManager.Instance.SetLongValue(KeyOf("autoPopDayRollover"), value);
    }

    /// <summary>
    /// Starts at the daily maximum while nothing is saved.
    /// </summary>
    private int AutoPopsRemaining
    {
        get => LocalSaveManager.Instance.GetIntValue(KeyOf("autoPopsRemaining"), maxAutoPopsPerDay);
        set => LocalSaveManager.Instance.SetIntValue(KeyOf("autoPopsRemaining"), value);
    }

    /// <summary>
    /// Gives keys such as "package12-lastPopTime"; changing the format would orphan the values
    /// already saved.
    /// </summary>
    private string KeyOf(string value) => $"package{id}-{value}";
}
