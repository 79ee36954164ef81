/*
 * Holds the item ids of one outfit.
 */
namespace Marrowick.Game;

/// <summary>Outfit of the heroine.</summary>
public sealed class Avatar(int id, IEnumerable<int> itemIds) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, Avatar> Parse =
        parser => new Avatar(parser.GetInt("id"), parser.GetIntArray("itemIds"));

    /// <summary>
    /// A new list, so adding or removing items does not affect the sequence passed in.
    /// </summary>
    public readonly List<int> itemIds = [.. itemIds];
}
