/*
 * Gathers the subclasses of CheatsPart and spreads them over one page for each value of
 * CheatsPart.On, with a caption above each.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Menu of cheats, opened by F12.</summary>
internal sealed class CheatsScene() : ToolScene("Cheats", "Cheats")
{
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build) { }

    protected override void Furnish(Pane page, ToolScreen screen, ContentBuild build)
    {
        var card = Room with { Y = Room.Y + 44, Height = Room.Height - 44 };
        // The sort is stable, so parts with the same order stay as MakeAll gave them. A page
        // without parts gets an empty group from the lookup, not an error.
        var parts = MakeAll<CheatsPart>().OrderBy(static part => part.Order).ToLookup(part => part.Page);
        // Values and names of the enum come in the same order, so each value meets the page with
        // its own name.
        foreach (var (which, room) in Enum.GetValues<CheatsPart.On>().Zip(
            page.PlainPages(card, Enum.GetNames<CheatsPart.On>())))
        {
            var made = ToolPage.In(room, screen);
            foreach (var part in parts[which])
            {
                made.Caption(part.Caption);
                part.Add(made, build);
            }
        }
    }
}
