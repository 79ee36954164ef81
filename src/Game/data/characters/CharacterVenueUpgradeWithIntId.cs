namespace Marrowick.Game;

/// <summary>Loyalty upgrade with the character's id, as sent by the server.</summary>
public sealed class CharacterVenueUpgradeWithIntId : ObjectWithIntId
{
    public static readonly Func<DictParser, CharacterVenueUpgradeWithIntId> Parse = parser => new(parser);

    private CharacterVenueUpgradeWithIntId(DictParser parser) : base(parser.GetInt("id"))
    {
        CharacerVenueUpgradeInstance = CharacterVenueUpgrade.Parse(parser);
        CharacerVenueUpgradeInstance.SetUnlock(parser.GetOptParsedObject("unlock", LevelPath.Parse));
    }

    public CharacterVenueUpgrade CharacerVenueUpgradeInstance { get; }

    /// <summary>Reads the upgrades of a member and groups them by character id.</summary>
    public static Dictionary<int, List<CharacterVenueUpgrade>> ReadByCharacter(DictParser parser, string key) =>
        parser.GetParsedObjects(key, Parse)
            .GroupBy(upgrade => upgrade.id, upgrade => upgrade.CharacerVenueUpgradeInstance)
            .ToDictionary(character => character.Key, character => character.ToList());
}
