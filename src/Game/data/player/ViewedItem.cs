namespace Marrowick.Game;

/// <summary>Item that the player has viewed, so that it is no longer marked as new.</summary>
public readonly struct ViewedItem(string type, string id)
{
    public static readonly Func<DictParser, ViewedItem> Parse =
        parser => new ViewedItem(parser.GetString("type"), parser.GetString("id"));

    public readonly string type = type;
    public readonly string id = id;
}
