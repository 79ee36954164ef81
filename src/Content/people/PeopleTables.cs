using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Rules for the tables of guests and clothes.</summary>
internal sealed class PeopleTables() : FeatureContent("people")
{
    public override void Check(ConfigurationCheck check)
    {
        check.References("characters", "characterId");
        check.Items("characterHearts", "characters");
        check.ItemsWithoutTable("characterSkin");
        check.References("avatarItemCategories", "categoryId");
        check.References("avatarItems", "outfit");
        check.Names("characters", "type", type => Character.ParseTypeFromString(type) != Character.Type.Unknown);
    }

    public override void ReadAsServer(DictParser tables) => tables.GetParsedObjects("characters", guest =>
        guest.GetChildDictParser("server", typeof(Configuration))
            .GetParsedObjects("journal", entry => (entry.GetInt("from"), entry.GetString("locIdText"))));
}
