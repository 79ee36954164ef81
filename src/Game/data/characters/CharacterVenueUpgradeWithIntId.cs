namespace Marrowick.Game;

/// <summary>The same from the server, with the character's id.</summary>
public sealed class CharacterVenueUpgradeWithIntId : ObjectWithIntId
{
    public static readonly Func<DictParser, CharacterVenueUpgradeWithIntId> Parse = parser => new(parser);

    private CharacterVenueUpgradeWithIntId(DictParser parser) : base(parser.GetInt("id"))
    {
        CharacerVenueUpgradeInstance = CharacterVenueUpgrade.Parse(parser);
        CharacerVenueUpgradeInstance.SetUnlock(parser.GetOptParsedObject("unlock", LevelPath.Parse));
    }

    public CharacterVenueUpgrade CharacerVenueUpgradeInstance { get; }

    /// <summary>The upgrades under a key, by character.</summary>
    public static Dictionary<int, List<CharacterVenueUpgrade>> ReadByCharacter(DictParser parser, string key) =>
        parser.GetParsedObjects(key, Parse)
            .GroupBy(upgrade => upgrade.id, upgrade => upgrade.CharacerVenueUpgradeInstance)
            .ToDictionary(character => character.Key, character => character.ToList());
}
