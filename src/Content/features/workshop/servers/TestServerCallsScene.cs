/*
 * Gives a row of request buttons to two components on the screen's object,
 * TestServerAuthController and TestBinaryCalls. Clicks are not connected here, so the components
 * have to do that with the buttons they receive. Closing the screen calls RestartGame.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Sends single requests, and shows the responses.</summary>
internal sealed class TestServerCallsScene() : ToolScene("TestServerCalls", "Calls")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var calls = page.ToolScreen.SceneObject.AddComponent<TestServerAuthController>();
        page.ToolScreen.Closing.Calls(calls, static c => c.RestartGame);
        calls.initButton = page.Button("Init", 200);
        calls.loginButton = page.Button("Login", 200);
        calls.configButton = page.Button("Config", 200);
        calls.levelInitButton = page.Button("Level init", 200);
        calls.levelStartButton = page.Button("Level start", 200);
        calls.levelFinishButton = page.Button("Level finish (idle)");
        calls.questCurrentButton = page.Button("Quest current");
        var binary = page.ToolScreen.SceneObject.AddComponent<TestBinaryCalls>();
        binary.protobufButton = page.Button("Init as protobuf");
        binary.flatbufferButton = page.Button("Init as flatbuffer");
        // Both components write to the same log label, so a response from one can replace or
        // follow a response from the other.
        binary.serverResponseField = calls.serverResponseField = page.Log("Response", 500).m_Label;
    }
}
