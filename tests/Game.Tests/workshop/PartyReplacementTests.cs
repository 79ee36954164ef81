/*
 * Checks the text that lists replaced guests, party by party.
 */
using System.Text;

namespace Marrowick.Game.Tests;

/// <summary>Tests the developers' selection of guests.</summary>
public sealed class PartyReplacementTests : GameTest
{
    [Fact]
    public void Only_parties_with_somebody_else_are_described_by_their_numbers()
    {
        var (odette, nobody) = (new ReplacementCharacter(1, "Odette"), new ReplacementCharacter(77, ""));
        ReplacementParty first = new(null), third = new(null), fourth = new(null);
        var text = new StringBuilder("old");
        // The old text is cleared even if there is nothing to describe. Null, parties without a
        // replacement and Original are passed over.
        ReplacementParty.Describe([first, null, third, ReplacementParty.Original], text);
        Assert.Equal("", $"{text}");

        third.characters[0] = odette;
        fourth.characters[1] = nobody;
        ReplacementParty.Describe([first, null, third, fourth], text);
        // Numbers are places in the list, counted from 1, so skipped parties leave gaps. A guest
        // who is not replaced is called "(Original)", and one without a name is shown by id.
        Assert.Equal("Party Replacements:\n\n3. Odette\n\n4. (Original) & 77", $"{text}");
    }
}
