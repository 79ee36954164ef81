/*
 * Reads a guest's configuration at construction and completes it afterwards. DoPostProcessing has
 * the skins resolve their ids against StaticConfig, so it must run before their tags or events are
 * used. UpdateVenueUpgradesUnlocks passes unlock levels on to SetUnlock, which writes them into
 * the matching entries of venueLevels. Those entries are shared with everyone who reads the array,
 * so a change is visible to them at once.
 */
namespace Marrowick.Game;

/// <summary>Guest character. Its skins share one record.</summary>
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
    /// <summary>
    /// Parsed from its own object, so it is a different instance from the entries of skins, even if
    /// the ids are equal.
    /// </summary>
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
    /// <summary>
    /// The bio serves as the description for ILocalizable.
    /// </summary>
    public string LocIdDescription => locIdBio;

    /// <summary>
    /// Unknown is the fallback for a text without a matching name; ColorForType then gives kNone,
    /// as it does for Goon and Other.
    /// </summary>
    public static Type ParseTypeFromString(string text) => EnumNames.Find(text, Type.Unknown);

    /// <summary>Returns the seat colour that characters of this type prefer.</summary>
    public static StationColor ColorForType(Type type) => type switch
    {
        Type.Patient => StationColor.kBlue,
        Type.Speedy => StationColor.kRed,
        Type.Generous or Type.Specialist => StationColor.kGreen,
        _ => StationColor.kNone,
    };

    /// <summary>Returns whether an ability is of exactly this class, ignoring subclasses.</summary>
    public static bool ContainsAbility(CharacterAbility[]? abilities, System.Type abilityClass) =>
        abilities != null && abilities.Any(ability => ability.GetType() == abilityClass);

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        // The default skin is not an element of skins and needs its own call; without it, its tags
        // and events would stay empty.
        defaultSkin?.DoPostProcessing(staticConfig);
        ParseUtils.PostProcess(skins, staticConfig);
    }

    /// <summary>Applies the server's unlock levels for loyalty upgrades.</summary>
    public void UpdateVenueUpgradesUnlocks(IEnumerable<CharacterVenueUpgrade> upgrades)
    {
        // Takes only the venue, level and unlock path from each upgrade. Costs, hearts and other
        // values of the character's own entries stay as they were parsed.
        foreach (var upgrade in upgrades)
            SetUnlock(upgrade.venueId, upgrade.level, upgrade.UnlockPath);
    }

    public void SetUnlock(int venueId, int level, LevelPath path)
    {
        // The loop does not stop at the first match, so duplicate entries all get the path. For
        // venue 3 and level 2, an entry for venue 3 and level 1 is left alone. Without a match,
        // nothing changes.
        foreach (var own in venueLevels)
        {
            if (own.venueId == venueId && own.level == level)
                own.SetUnlock(path);
        }
    }

    public override string ToString() => $"id={id}, name={StringManager.Instance.GetName(this)}";
}
