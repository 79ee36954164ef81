/*
 * Builds a tool page with two tests. A TutorialCsvParser gets a sheet and a template as text
 * assets of the workshop bundle, and the Convert button calls its StartParsing. A PlacementList
 * gets the label of a log panel as its text.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Converts a spreadsheet of tutorials, and lists placements for testing the queue of the town.</summary>
internal sealed class TestContentScene() : ToolScene("TestContent", "Tutorials and placements")
{
    /// <summary>
    /// Both rows have 18 columns, so empty fields must keep their commas. The second row leaves the
    /// column after Wee Morvane empty, unlike the first with two names.
    /// </summary>
    private const string Sheet =
        """
        ,,,,1,2,3,tutorial_1_2_3,Toast for two,toast,,Yselda,Pettra,101,,1001,bundle_venue_1,toaster
        ,,,,1,2,4,tutorial_1_2_4,A soup alone,soup,,Wee Morvane,,102,,1002,bundle_venue_1,pot
        """;

    private const string Template =
        """
        { "steps": "venue= chapter= level= title= supplyId= stationId= stationBundle= stationImage= serveToCharacterId1= serveToCharacterId2=" }
        """;

    public override void Add(ToolPage page, ContentBuild build)
    {
        page.Caption("Tutorials: a file for each line of the sheet");
        var parser = page.ToolScreen.SceneObject.AddComponent<TutorialCsvParser>();
        var workshop = build.Bundle(WorkshopPanels.Bundle);
        parser.tutorialTextAsset = workshop.Add("workshop_tutorials", new TextAsset(Sheet));
        parser.referenceTextAsset = workshop.Add("workshop_tutorial_template", new TextAsset(Template));
        page.Button("Convert").Clicked.Calls(parser, static p => p.StartParsing);

        page.Caption("Placements");
        page.ToolScreen.SceneObject.AddComponent<PlacementList>().m_Text = page.Log("Placements", 560).m_Label;
    }
}
