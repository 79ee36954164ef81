/*
 * Reads the settings of one table in a layout. The parsed name goes to the base class as the
 * string id, and the name property returns that id.
 */
namespace Marrowick.Game;

/// <summary>Table, identified by its name in the scene.</summary>
public sealed class CustomerStationLayoutElement(DictParser parser) : ObjectWithStringId(parser.GetString("name"))
{
    public static readonly Func<DictParser, CustomerStationLayoutElement> Parse = parser => new(parser);

    public readonly int layoutId = parser.GetInt("layoutId");
    public readonly bool enabled = parser.GetBool("enabled");
    public readonly string color = parser.GetString("color");

    public string name => id;
}
