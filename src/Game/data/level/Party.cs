/*
 * Reads one party with its members, orders and loot from the parser while the fields are
 * initialized. The supplies of an order can be replaced later, and RestoreOriginalOrders brings
 * back the parsed ones so that the party can be used again.
 */
namespace Marrowick.Game;

/// <summary>Group of customers who arrive together.</summary>
public sealed class Party(DictParser parser) : IObjectWithId<int>
{
    public static readonly Func<DictParser, Party> Parse = parser => new(parser);

    public int id = parser.GetInt("id");

    /// <summary>Initial happiness in percent; 0 for the level's default.</summary>
    public int happiness = parser.GetInt("happiness");

    /// <summary>Items that they leave when served.</summary>
    public ItemQuantity[] loot = parser.GetParsedObjects("loot", ItemQuantity.Parse);

    public Customer[] members = parser.GetParsedObjects("members", Customer.Parse);

    /// <summary>Placement order.</summary>
    public PartyOrder[] orders = parser.GetParsedObjects("orders", PartyOrder.Parse);

    /// <summary>Delay before they join the line.</summary>
    public int queueDelayInMilliseconds = parser.GetInt("queueDelayInMilliseconds");

    public int happinessDecayInMilliseconds = parser.GetInt("happinessDecayInMilliseconds");
    /// <summary>
    /// Neither this nor tutorialSpawnIndex is read from the data: they stay false and -1 unless
    /// other code sets them.
    /// </summary>
    public bool isTutorialParty;
    public int tutorialSpawnIndex = -1;

    public int Id => id;

    public override string ToString() => $"Party(id={id} members={string.Join<Customer>(", ", members)})";

    public void RestoreOriginalOrders()
    {
        foreach (var order in orders)
            order.RestoreOriginal();
    }

    /// <summary>
    /// Searches the current supplies, so the answer can change after SetSupplies or
    /// RestoreOriginalOrders.
    /// </summary>
    public bool HasOrderForSupplyId(int supplyId) => Array.Exists(orders, order => order.supplies.Contains(supplyId));

    /// <summary>
    /// Looks each character up by the member's current id instead of using its character field. An
    /// id that gives null does not match the pattern and counts as no goon.
    /// </summary>
    public bool HasGoonMember() =>
        members
            .Select(member => StaticConfigController.Instance.GetCharacterById(member.characterId))
            .Any(character => character is { type: Character.Type.Goon });
}
