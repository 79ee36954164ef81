/*
 * Names a price made up of several item quantities, read by Parse and printable for logs.
 */
namespace Marrowick.Game;

public sealed class Cost(int id, string name, ItemQuantity[] components) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, Cost> Parse = parser => new(
        parser.GetInt("id"), parser.GetString("name"), parser.GetParsedObjects("components", ItemQuantity.Parse));

    public readonly string name = name;
    public readonly ItemQuantity[] components = components;

    /// <summary>
    /// Lists the components in array order, separated by commas, using the text of each
    /// ItemQuantity.
    /// </summary>
    public override string ToString() =>
        $"Cost(id={id}, name='{name}' components={string.Join<ItemQuantity>(", ", components)})";
}
