/*
 * Builds the GalleryCutscenes scene: a card with a status line, a Stop button and a scrolling list
 * with one button per cutscene sample. Add first makes the GalleryCutscenes stage, then writes a
 * story graph for each sample and ties it to a row. A tap goes to the row's own component, which
 * knows both the stage and its graph.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of cutscenes that play beside it.</summary>
internal sealed class GalleryCutscenesScene(BundleDraft bundle, ContentBuild build, SkeletonData buoy)
{
    private const float Width = 360;

    public void Add()
    {
        var screen = Pane.Screen("GalleryCutscenes", build.Kit);
        screen.BackKey().Calls(screen.Object.AddComponent<CancelButton>(), b => b.OnExit);
        var stage = screen.Object.AddComponent<GalleryCutscenes>();
        var card = screen.Middle("Page", 1600, 1000).Card(new Rect(20, 20, Width + 40, 960));
        stage.m_Status = card.Label("…", TextStyle.Small.Centred, new Rect(20, 14, Width, 24));
        card.CoralButton("Stop", new Rect(20, 46, Width, 62)).onTapped.Calls(stage, s => s.Stop);
        var list = card.ScrollList(new Rect(20, 126, Width, 810), 10);
        var (things, story) = (new SampleThings(build, bundle, buoy), build.Get<StoryContent>());
        foreach (var sample in CutsceneSample.MakeAll())
        {
            // The graph's name comes from the sample's: "Walk Home" would give trial_walk_home.
            // Names that differ only in case would therefore collide.
            var graph = story.Graph($"trial_{sample.Name.Replace(' ', '_').ToLowerInvariant()}", bundle.Name).Needs(BindingType.GameObject, "stage")
                .Needs(BindingType.EventHandler, "call");
            sample.Write(graph.Begin(holdsTown: true), things);
            var row = list.Part(sample.Name, new Rect(0, 0, Width, 62));
            // The component holds this row's graph, so Play needs no argument.
            var button = row.Object.AddComponent<GalleryCutsceneButton>();
            (button.m_Stage, button.m_Scene) = (stage, graph.Graph);
            row.TealButton(sample.Name, new Rect(0, 0, Width, 62)).onTapped.Calls(button, b => b.Play);
        }
        screen.LetButtonsBeHeard();
        bundle.AddScene(screen.Object.Name, screen.Object);
    }
}
