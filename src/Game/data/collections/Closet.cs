namespace Marrowick.Game;

/// <summary>The avatar items that the player owns.</summary>
public sealed class Closet(int id, int[] itemIds, int[] itemSetRewardsCollected) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, Closet> Parse = parser => new Closet(
        parser.GetInt("id"), parser.GetIntArray("itemIds"), parser.GetIntArray("itemSetRewardsCollected"));

    public readonly int[] itemIds = itemIds;
    public readonly int[] itemSetRewardsCollected = itemSetRewardsCollected;
}
