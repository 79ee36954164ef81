/*
 * Adds a single button to the cheats for services, which opens the TestMain menu by its name.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class TestScenesPart() : CheatsPart(On.Services, "Test scenes")
{
    public override void Add(ToolPage page, ContentBuild build) =>
        page.Button("All test scenes").Clicked.Calls(
            page.ToolScreen.SceneObject.AddComponent<SceneButton>(), static s => s.Open, "TestMain");
}
