/*
 * Holds the chosen replacements by party index, along with a text that describes them. A panel
 * obtains its party here, and the party passes each selection back through
 * SetCharacterBySortedIndex, which stores it, rebuilds the text and notifies the listeners. A
 * newly selected venue triggers the same refresh. Choices are kept when the venue changes.
 */
using System.Text;

namespace Marrowick.Game;

/// <summary>Stores replacements for the guests of a level.</summary>
public sealed class CheatPartySelector : ASingleton<CheatPartySelector>
{
    private readonly StringBuilder m_SelectionBuilder = new();
    private ReplacementCharacter[]? m_SortedCharacters;
    /// <summary>
    /// Grows on demand; slots that nobody has asked for stay null.
    /// </summary>
    private ReplacementParty?[] m_Parties = [];
    private string m_PartiesDescription = "";
    private bool m_AnyVenueSelected;
    private Action<string>? m_OnDescriptionRefreshed;

    public CheatPartySelector()
    {
        LevelSelectionController.OnVenueSelected += OnVenueSelected;
        // The event reports only later selections, so the current one is taken over here.
        OnVenueSelected(LevelSelectionController.Instance.SelectedVenue);
    }

    /// <summary>Calls a new listener at once with the current state. Ignores duplicates.</summary>
    public event Action<string> OnDescriptionRefreshed
    {
        add
        {
            // Delegates are equal if they have the same target and method, so a repeated
            // subscription is recognised even through a new delegate object.
            if (m_OnDescriptionRefreshed?.GetInvocationList().Contains(value) == true)
                return;
            InvokeUtils.ProtectedInvoke(value, DescribeReplacements());
            m_OnDescriptionRefreshed += value;
        }
        remove => m_OnDescriptionRefreshed -= value;
    }

    /// <summary>
    /// Hides the text while cheats are off or no venue is selected, without discarding the
    /// replacements.
    /// </summary>
    public string DescribeReplacements() =>
        CheatsController.Instance.Enabled && m_AnyVenueSelected ? m_PartiesDescription : "";

    /// <summary>
    /// Builds new objects on each call and replaces the cached array, so an index is only
    /// meaningful for the latest order. Original is the exception, being the same shared object
    /// each time.
    /// </summary>
    public ReplacementCharacter[] SortAllCharacters()
    {
        m_SortedCharacters =
        [
            ReplacementCharacter.Original,
            .. StaticConfigController.Instance.GetAllCharacters()
                .Select(static character => new ReplacementCharacter(character.id, DescribeCharacter(character))),
        ];
        Array.Sort(m_SortedCharacters);
        return m_SortedCharacters;
    }

    public ReplacementCharacter[] GetSortedCharacters() => m_SortedCharacters ?? SortAllCharacters();

    /// <param name="partyIndex">Index from 0.</param>
    public ReplacementParty GetPartyByIndex(int partyIndex)
    {
        // Asking for index 2 while the array is empty makes it three long, with 0 and 1 left null.
        // A negative index throws.
        if (m_Parties.Length <= partyIndex)
            Array.Resize(ref m_Parties, partyIndex + 1);
        return m_Parties[partyIndex] ??= new ReplacementParty(this);
    }

    public void SetCharacterBySortedIndex(int sortedCharacterIndex, ref ReplacementCharacter character)
    {
        // Writes through the reference into the party's own array, so it must come before the
        // refresh that reads it.
        character = GetSortedCharacters()[sortedCharacterIndex];
        RefreshParties();
    }

    public override void Destroy()
    {
        // The event is static and would otherwise keep this object alive and calling it.
        LevelSelectionController.OnVenueSelected -= OnVenueSelected;
        base.Destroy();
    }

    /// <summary>
    /// Returns an empty text if there is no localized name; the character is then shown by its id.
    /// </summary>
    private static string DescribeCharacter(Character character) => StringManager.Instance.HasString(character.locIdName)
        ? StringManager.Instance.GetString(character.locIdName) + (character.isHidden ? " (Hidden)" : "")
        : "";

    private void OnVenueSelected(Venue? venue)
    {
        m_AnyVenueSelected = venue is not null;
        RefreshParties();
    }

    private void RefreshParties()
    {
        ReplacementParty.Describe(m_Parties, m_SelectionBuilder);
        m_PartiesDescription = $"{m_SelectionBuilder}";
        InvokeUtils.ProtectedInvoke(m_OnDescriptionRefreshed, DescribeReplacements());
    }
}
