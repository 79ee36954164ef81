namespace Marrowick.Game;

/// <summary>A named price.</summary>
public sealed class Cost(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, Cost> Parse = parser => new(parser);

    public readonly string name = parser.GetString("name");
    public readonly ItemQuantity[] components = parser.GetParsedObjects("components", ItemQuantity.Parse);

    public override string ToString() =>
        $"Cost(id={id}, name='{name}' components={string.Join<ItemQuantity>(", ", components)})";
}
