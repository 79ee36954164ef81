namespace Marrowick.Game;

/// <summary>A guest of the cast, whatever the skin.</summary>
public sealed partial class Character(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>, ILocalizable
{
    public static readonly Func<DictParser, Character> Parse = parser => new(parser);

    public readonly Type type = parser.GetEnum("type", ParseTypeFromString);
    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdBio = parser.GetString("locIdBio");
    public readonly int maxHeartsDropped = parser.GetOptInt("maxHeartsDropped", 0);
    public readonly int initialMood = parser.GetInt("initialMood");
    public readonly float tipPercent = parser.GetFloat("tipPercent");
    public readonly Skin? defaultSkin = parser.GetOptParsedObject("defaultSkin", Skin.Parse);
    public readonly Skin[] skins = parser.GetParsedObjects("skins", Skin.Parse);
    public readonly Level[] levels = parser.GetParsedObjects("levels", Level.Parse);
    public readonly CharacterVenueUpgrade[] venueLevels =
        parser.GetParsedObjects("venueLevels", CharacterVenueUpgrade.Parse);
    public readonly CharacterAbility[] abilities = parser.GetParsedObjects("abilities", CharacterAbility.Parse);
    public readonly int heartsDropped = parser.GetOptInt("heartsDropped", 5);
    public readonly float processingTimeModifier = parser.GetFloat("processingTimeModifier");
    public readonly float orderDelayModifier = parser.GetFloat("orderDelayModifier");
    public readonly int happinessDecayInMilliseconds = parser.GetOptInt("happinessDecayInMilliseconds", 0);
    public readonly bool isHidden = parser.GetOptBool("hidden", false);

    public CharacterVenueUpgrade[] VenueLevels => venueLevels;
    public string LocIdName => locIdName;
    public string LocIdDescription => locIdBio;
}
