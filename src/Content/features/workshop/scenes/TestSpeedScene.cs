/*
 * Adds one component for each benchmark and gives it texts for its results, except for the
 * delegate test, which shows nothing on the page. The entity benchmark is repeated for three
 * context types, each with a panel component and controls of its own.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Benchmarks of frequent operations.</summary>
internal sealed class TestSpeedScene() : ToolScene("TestSpeed", "Speed")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var owner = page.ToolScreen.SceneObject;
        page.Caption("1000 changes of a component in each frame");
        owner.AddComponent<TestGameComponentSpeed>().m_ResultText = page.Text("", page.Width);

        page.Caption("10,000 calls in each way in each frame, for a profiler");
        owner.AddComponent<TestDelegatePerformance>();

        foreach (var type in new[] { ContextType.None, ContextType.Game, ContextType.Input })
        {
            page.Caption($"Entities: {type}");
            // The place serves to hold the component. The texts and the button are added to the
            // page, so they are not children of the panel.
            var panel = page.Place($"{type} panel", 1).Object.AddComponent<TestCreateEntityContextPanel>();
            panel.m_Type = type;
            panel.m_ContextNameText = page.Text("", 120);
            panel.m_TotalComponentsText = page.Text("", 120);
            panel.m_NumEntitiesToCreateText = page.Text("", 120);
            panel.m_CreateEntitiesButton = page.Button($"Create {type}");
            panel.m_ResultText = page.Text("", 500);
        }
    }
}
