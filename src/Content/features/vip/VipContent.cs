using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Mabel's table: the screen with its pillars, the windows around it, and its flag in the events tab.</summary>
internal sealed class VipContent() : FeatureContent("vip")
{
    public override void Add(ContentBuild build) { }

    public override void ReadAsServer(DictParser tables)
    {
        tables.GetParsedObjects("vipLevels", static row => row.GetChildDictParser("server", typeof(Configuration)).GetString("level"));
        var range = tables.GetChildDictParser("server", typeof(Configuration)).GetChildDictParser("vipRange", typeof(Configuration));
        range.GetParsedObject("first", LevelPath.Parse);
        range.GetParsedObject("last", LevelPath.Parse);
    }
}
