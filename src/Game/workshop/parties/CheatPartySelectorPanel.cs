/*
 * Connects two dropdowns to the two members of one party in CheatPartySelector. The lists are
 * filled the first time the panel is enabled; after that, enabling and disabling only attach and
 * detach the listeners.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects the replacement for one party.</summary>
public sealed class CheatPartySelectorPanel : Component
{
    /// <summary>Index from 0.</summary>
    [Authored] internal int m_PartyIndex;
    [Authored] internal Dropdown m_Member1Dropdown;
    [Authored] internal Dropdown m_Member2Dropdown;

    private ReplacementParty? m_Party;

    protected override void Enabled()
    {
        if (m_Party is null)
        {
            // Sorted before the selected indices are looked up, so that they refer to the same
            // array that fills the dropdowns.
            var characters = CheatPartySelector.Instance.SortAllCharacters();
            m_Party = CheatPartySelector.Instance.GetPartyByIndex(m_PartyIndex);
            Populate(m_Member1Dropdown, characters, m_Party.GetSelectedIndexOfMember1());
            Populate(m_Member2Dropdown, characters, m_Party.GetSelectedIndexOfMember2());
        }
        // Attached after filling, so the initial selection is not reported as a choice by the
        // user.
        m_Member1Dropdown.Changed.Add(m_Party.SelectMember1ByIndex);
        m_Member2Dropdown.Changed.Add(m_Party.SelectMember2ByIndex);
    }

    protected override void Disabled()
    {
        // Relies on Enabled having run, since m_Party is set there.
        m_Member1Dropdown.Changed.Remove(m_Party!.SelectMember1ByIndex);
        m_Member2Dropdown.Changed.Remove(m_Party!.SelectMember2ByIndex);
    }

    private static void Populate(Dropdown dropdown, ReplacementCharacter[] characters, int selectedIndex) =>
        DropdownUtils.PopulateOptionsFromObjects(characters, selectedIndex, dropdown, null);
}
