/*
 * Builds a row for each party with two dropdowns for its guests, and below them a description of
 * the chosen replacements.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PartiesPart() : CheatsPart(On.Levels, "Who comes in place of a party (idle)")
{
    private const int Parties = 4;

    public override void Add(ToolPage page, ContentBuild build)
    {
        for (var i = 0; i < Parties; i++)
        {
            var group = page.Group($"Party {i + 1}");
            var panel = group.Object.AddComponent<CheatPartySelectorPanel>();
            // The index counts from 0 but the names from 1, so index 0 is "Party 1".
            panel.m_PartyIndex = i;
            group.Text($"Party {i + 1}", 110);
            panel.m_Member1Dropdown = group.Dropdown($"Guest 1 of party {i + 1}");
            panel.m_Member2Dropdown = group.Dropdown($"Guest 2 of party {i + 1}");
        }
        var chosen = page.Group("Chosen guests");
        // Sits on the page because it switches the group of chosen guests, which would switch it
        // off, too.
        var description = page.Object.AddComponent<CheatReplacementPartyDescription>();
        description.m_ActiveWhileDescribed = chosen.Object;
        // The height follows the number of parties: 50 + 60 * 4 = 290.
        description.m_DescriptionText = chosen
            .Place("Replacements", chosen.Width, 50 + 60 * Parties).Label("", TextStyle.Small with { Size = 20 });
    }
}
