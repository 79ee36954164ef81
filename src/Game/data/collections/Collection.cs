/*
 * Joins a collection's configuration and status into one value, so that callers need no null
 * checks. Each property reads from just one of the two and falls back on its own if that one is
 * null. With a configuration but no status, items are still returned, while ownedItemIds is empty.
 */
namespace Marrowick.Game;

/// <summary>
/// Collection with its configuration and the player's progress. Returns zeros and empty lists when it is not <see
/// cref="Valid"/>.
/// </summary>
public readonly struct Collection(CollectionConfig? config, CollectionStatus? status)
{
    /// <summary>
    /// Never assigned, so it is the default struct, with both parts null.
    /// </summary>
    public static readonly Collection Invalid;

    public readonly CollectionConfig? config = config;
    public readonly CollectionStatus? status = status;

    /// <summary>
    /// Checks only that both parts exist, not that their ids agree.
    /// </summary>
    public bool Valid => config is not null && status is not null;
    public int id => config?.id ?? 0;
    public string locIdName => config?.locIdName ?? "";
    public CollectionItem[] items => config?.items ?? [];
    public bool collectionComplete => status is { collectionComplete: true };
    public bool newlyUnlocked => status is { newlyUnlocked: true };
    public bool active => status is { active: true };
    public bool showHudIcon => status is { showHudIcon: true };
    public int order => status?.order ?? 0;
    public int discountPercentage => status?.discountPercentage ?? 0;
    public int[] ownedItemIds => status?.ownedItemIds ?? [];
    public ItemQuantity[] nextRollCost => status?.nextRollCost ?? [];
    public long startDate => status?.startDate ?? 0;
    /// <summary>
    /// The fallback 0 is also what CollectionStatus uses for no end.
    /// </summary>
    public long endDate => status?.endDate ?? 0;
    public string activeTag => status?.activeTag ?? "";

    public bool HasActiveTag() => status is not null && status.HasActiveTag();

    public AssetInfo? GetBackgroundOverride() => config?.GetBackgroundOverride();

    public AssetInfo? GetStoreBackgroundOverride() => config?.GetStoreBackgroundOverride();
}
