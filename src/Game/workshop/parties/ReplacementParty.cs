/*
 * Holds two member slots that begin as the original characters. Selections go through the
 * CheatPartySelector given at construction, which writes the slot and refreshes the description;
 * it calls Describe here to build that text.
 */
using System.Text;

namespace Marrowick.Game;

/// <summary>Replacement for a party, with up to two guests.</summary>
/// <param name="replacer">Null for the party that stands for no replacement.</param>
public sealed class ReplacementParty(CheatPartySelector? replacer)
{
    public static readonly ReplacementParty Original = new(null);

    public readonly ReplacementCharacter[] characters = [ReplacementCharacter.Original, ReplacementCharacter.Original];

    /// <summary>Lists the parties with replacements, numbered from 1.</summary>
    public static void Describe(ReplacementParty?[] parties, StringBuilder sb)
    {
        sb.Clear();
        for (var i = 0; i < parties.Length; i++)
        {
            // Compares references, which works because the sorted list contains the shared
            // Original object itself and not a copy.
            if (parties[i] is not { } party || party == Original
                || Array.TrueForAll(party.characters, static member => member == ReplacementCharacter.Original))
                continue;
            // Index 1 with A and B gives "2. A & B". If only the second is replaced, the first is
            // still named: "2. (Original) & B".
            sb.Append($"\n\n{i + 1}. {party.characters[0]}");
            if (party.characters[1] != ReplacementCharacter.Original)
                sb.Append($" & {party.characters[1]}");
        }
        // The heading is added last, so a list without replacements stays empty and its display
        // can be hidden.
        if (sb.Length > 0)
            sb.Insert(0, "Party Replacements:");
    }

    public void SelectMember1ByIndex(int sortedCharacterIndex) => Select(0, sortedCharacterIndex);

    public void SelectMember2ByIndex(int sortedCharacterIndex) => Select(1, sortedCharacterIndex);

    public int GetSelectedIndexOfMember1() => GetSortedIndexByMemberIndex(0);

    public int GetSelectedIndexOfMember2() => GetSortedIndexByMemberIndex(1);

    /// <summary>
    /// Passes the array element by reference for the selector to overwrite. Without a replacer
    /// nothing happens, which keeps the shared Original party unchanged.
    /// </summary>
    private void Select(int memberIndex, int sortedCharacterIndex) =>
        replacer?.SetCharacterBySortedIndex(sortedCharacterIndex, ref characters[memberIndex]);

    /// <summary>
    /// Searches by id, since sorting again creates new character objects. A missing id gives -1,
    /// which becomes 0, the first entry.
    /// </summary>
    private int GetSortedIndexByMemberIndex(int memberIndex) => Math.Max(
        0, Array.FindIndex(replacer?.GetSortedCharacters() ?? [], entry => entry.id == characters[memberIndex].id));
}
