namespace Marrowick.Game;

/// <summary>Category of avatar items, with a limit on how many can be worn at once.</summary>
public sealed class AvatarItemCategory(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, AvatarItemCategory> Parse = parser => new(parser);

    public readonly int parentId = parser.GetInt("parentId");
    public readonly string name = parser.GetString("name");
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    public readonly int cardinalityMin = parser.GetOptInt("cardinalityMin", 0);

    /// <summary>-1 for no limit.</summary>
    public readonly int cardinalityMax = parser.GetOptInt("cardinalityMax", -1);
}
