/*
 * Reads a hook from a record and uses its "type" as the inherited id, which hookType returns.
 * Hooks of the same type therefore share an id, and uniqueHookId is kept separately.
 */
namespace Marrowick.Game;

/// <summary>Action of the player that fills a vault.</summary>
public sealed class VaultHook(DictParser parser) : ObjectWithStringId(parser.GetString("type"))
{
    public static readonly Func<DictParser, VaultHook> Parse = parser => new(parser);

    public readonly int refId = parser.GetInt("refId");
    public readonly int currencyid = parser.GetInt("currencyId");
    public readonly int quantity = parser.GetInt("quantity");
    public readonly int limit = parser.GetInt("limit");
    public readonly string uniqueHookId = parser.GetString("uniqueHookId");

    public string hookType => id;
}
