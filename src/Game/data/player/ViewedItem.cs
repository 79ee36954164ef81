namespace Marrowick.Game;

/// <summary>Something the player has looked at, so that it no longer counts as new.</summary>
public readonly struct ViewedItem(string type, string id)
{
    public static readonly Func<DictParser, ViewedItem> Parse =
        parser => new ViewedItem(parser.GetString("type"), parser.GetString("id"));

    public readonly string type = type;
    public readonly string id = id;
}
