/*
 * Builds a party member from parsed data and looks up its configured character. Assigning the id
 * runs a check that reports unknown ids, but the id is stored either way. The setter leaves the
 * character field alone, so code that assigns another id has to assign the matching character
 * itself.
 */
namespace Marrowick.Game;

/// <summary>Member of a party.</summary>
public sealed class Customer
{
    public static readonly Func<DictParser, Customer> Parse = parser => new(parser);

    private int m_CharacterId;

    /// <summary>Null when the id is unknown.</summary>
    public Character? character;

    public int maxHeartsDropped;

    public int tipPercent;

    private Customer(DictParser parser)
    {
        // Assigned through the property, so that an unknown id is logged while parsing; the lookup
        // below needs the id to be set first.
        characterId = parser.GetInt("characterId");
        character = StaticConfigController.Instance.GetCharacterById(characterId);
        maxHeartsDropped = parser.GetInt("maxHeartsDropped");
        tipPercent = parser.GetInt("tipPercent");
    }

    public int characterId
    {
        get => m_CharacterId;
        set
        {
            m_CharacterId = value;
            // Called only for its error report; the result is dropped.
            IsValid(null, null);
        }
    }

    /// <summary>Returns whether the character id exists. Always true before a configuration is loaded.</summary>
    /// <param name="partyInstance">Only used in the error report, like the party.</param>
    public static bool IsCharacterIdValid(int characterId, object? partyInstance = null, Party? party = null)
    {
        // The null test comes first and short-circuits, so characters is not null in the lookup or
        // in the report below.
        if (StaticConfigController.InstanceOrNull?.Config?.characters is not { } characters
            || characters.ContainsKey(characterId))
            return true;
        var level = LevelSelectionController.InstanceOrNull?.SelectedLevel;
        DebugUtils.LogError(
            $"Expected Character ID {characterId} was found.\nAll character IDs={string.Join(", ", characters.Keys)}"
            + (level is null ? "" : $"\nselectedLevel={level}")
            + (partyInstance is null ? "" : $"\npartyInstance={partyInstance}")
            + (party is null ? "" : $"\nparty={party}"));
        return false;
    }

    public bool IsValid(object? partyInstance, Party? party) => IsCharacterIdValid(characterId, partyInstance, party);

    public override string ToString() => $"Customer({characterId}: {character})";
}
