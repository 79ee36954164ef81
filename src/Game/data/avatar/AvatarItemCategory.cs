namespace Marrowick.Game;

/// <summary>A shelf of the closet, and how many of its items are worn at once.</summary>
public sealed class AvatarItemCategory(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, AvatarItemCategory> Parse = parser => new(parser);

    public readonly int parentId = parser.GetInt("parentId");
    public readonly string name = parser.GetString("name");
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    public readonly int cardinalityMin = parser.GetOptInt("cardinalityMin", 0);

    /// <summary>-1: any number.</summary>
    public readonly int cardinalityMax = parser.GetOptInt("cardinalityMax", -1);
}
