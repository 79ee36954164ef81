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

    /// <summary>In the order in which they came.</summary>
    public static Dictionary<int, List<CharacterVenueUpgrade>> ByCharacter(CharacterVenueUpgradeWithIntId[] upgrades) =>
        upgrades.GroupBy(upgrade => upgrade.id).ToDictionary(
            group => group.Key, group => group.Select(upgrade => upgrade.CharacerVenueUpgradeInstance).ToList());
}
