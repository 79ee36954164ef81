/*
 * Builds a menu with a button for each concrete ToolScene that counts as a test, sorted by type
 * name, and one more that starts a conversation.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Menu of all test scenes.</summary>
internal sealed class TestMainScene() : ToolScene("TestMain", "Test scenes")
{
    /// <summary>
    /// IsTest is true by default, so without this the menu would list itself.
    /// </summary>
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var scenes = page.ToolScreen.SceneObject.AddComponent<SceneButton>();
        // These instances only supply Title and Name; their Make is not called here.
        foreach (var scene in MakeAll<ToolScene>().Where(static scene => scene.IsTest))
            page.Button(scene.Title, 340).Clicked.Calls(scenes, static s => s.Open, scene.Name);
        page.Button("A conversation", 340).Clicked.Calls(
            page.ToolScreen.SceneObject.AddComponent<TestMainUIController>(),
            static c => c.OnTestConversationsButtonClicked);
    }
}
