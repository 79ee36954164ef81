/*
 * Builds a page whose buttons call one SceneManagerView on the screen, to load, reload or add
 * scenes. A note built from code serves as the template for an added scene and carries its own
 * unload button. Below the buttons, two logger components write to a text and to a log.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Loads scenes without the game's scene stack, and lists the loaded ones.</summary>
internal sealed class TestLoadingScene() : ToolScene("TestLoading", "Scenes and canvases")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var scenes = page.ToolScreen.SceneObject.AddComponent<SceneManagerView>();
        // The note goes into the same bundle that WorkshopContent fills with the scenes, so the
        // reference stays within one bundle.
        scenes.m_ScenePrefab = build.Bundle(WorkshopPanels.Bundle).Add("WorkshopNote", MakeNote(build.Kit));
        page.Button("Built-in scene 0").Clicked.Calls(scenes, static s => s.LoadFirstScene);
        page.Button("Only this one").Clicked.Calls(scenes, static s => s.ReloadActiveScene);
        page.Button("Add the settings").Clicked.Calls(scenes, static s => s.AddScene, ScenePaths.kResponseSnapshotsMenu.name!);
        page.Button("Add a note").Clicked.Calls(scenes, static s => s.AddSceneFromPrefab);
        page.NewLine();
        var loaded = page.Text("", page.Width);
        loaded.SceneObject.AddComponent<LoadedSceneLogger>().m_Text = loaded;
        var canvases = page.Log("Canvases", 560).m_Label;
        canvases.SceneObject.AddComponent<CanvasesLogger>().m_Text = canvases;
    }

    private static SceneObject MakeNote(Artwork kit)
    {
        var note = Pane.Screen("Note", kit);
        var paper = note.Middle("Paper", 400, 200).Card(new Rect(0, 0, 400, 200));
        paper.Label("Made from a template", TextStyle.Headline, new Rect(20, 20, 360, 60));
        // The note lives apart from the page, so its button calls a SceneManagerView on the note
        // itself.
        paper.CreamButton("Unload", new Rect(80, 110, 240, 56)).Clicked.Calls(
            note.Object.AddComponent<SceneManagerView>(), static s => s.UnloadActiveScene);
        return note.Object;
    }
}
