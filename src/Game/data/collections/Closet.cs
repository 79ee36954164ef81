/*
 * Answers which avatar items and set rewards the player has, by linear search through two id
 * arrays.
 */
namespace Marrowick.Game;

/// <summary>Avatar items that the player owns.</summary>
public sealed class Closet(int id, int[] itemIds, int[] itemSetRewardsCollected) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, Closet> Parse = parser => new Closet(
        parser.GetInt("id"), parser.GetIntArray("itemIds"), parser.GetIntArray("itemSetRewardsCollected"));

    /// <summary>
    /// The array is kept without copying, so a later change to it by the caller shows up here.
    /// </summary>
    public readonly int[] itemIds = itemIds;
    public readonly int[] itemSetRewardsCollected = itemSetRewardsCollected;

    public bool ContainsItemId(int itemId) => itemIds.Contains(itemId);

    /// <summary>
    /// Expects the id of a set, not of an item.
    /// </summary>
    public bool WasSetRewardCollected(int setId) => itemSetRewardsCollected.Contains(setId);
}
