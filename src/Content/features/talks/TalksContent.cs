/*
 * Brings conversations into the game: Complete converts the writers' table, Check sets limits for
 * the rows, and Add builds the templates and the scene. The templates of TalkStage and TalkWords
 * share a bundle with their atlas, while AddScene uses the bundle of its own path and gives the
 * modal a layer as the root for each.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Conversations: their scene, its parts, and their tables.</summary>
internal sealed class TalksContent() : FeatureContent("talks")
{
    public override void Complete(Configuration tables) => TalkRows.Fill(tables);

    public override void Check(ConfigurationCheck check)
    {
        check.Length("pieces", least: 1);
        // TalkStage has three places, so a fourth speaker would have no slot.
        check.Length("speakers", least: 1, most: 3);
    }

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        var bundle = build.Bundle(ConversationLoader.kDefaultUiPrefab.bundle!);
        bundle.Add("conversation_atlas", art.Atlas);
        new TalkStage(build.Kit, art).Add(bundle);
        new TalkWords(build.Kit, art).Add(bundle);
        AddScene(build);
    }

    private static void AddScene(ContentBuild build)
    {
        const float wheelSize = 1.6f;
        var path = ScenePaths.kConversationModal;
        var root = SceneObject.Draft(path.name!);
        var modal = root.AddComponent<ConversationModal>();
        // The gap between the orders 0 and 4 leaves room for the speakers, whose offsets in
        // TalkStage are 1 and 2. The wheel, at 5, covers both layers.
        var stage = Layer("Stage", 0);
        var words = Layer("Words", 4);
        var wait = Layer("Waiting", 5);
        (modal.m_BGRoot, modal.m_UIRoot) = (stage.Object, words.Object);
        modal.m_LoadingWheelCanvas = wait.Object.GetComponent<Canvas>()!;
        var middle = wait.Middle("Middle", 0, 0).Point("Wheel", 0, 0, wheelSize);
        modal.m_LoadingWheel = middle.NotchWheel();
        build.Bundle(path.bundle!).AddScene(path.name!, root, stage.Object, words.Object, wait.Object);

        Pane Layer(string name, int order)
        {
            var layer = Pane.Screen(name, build.Kit);
            layer.Object.GetComponent<Canvas>()!.SortingOrder = order;
            // Figures are between the canvases, so one camera has to draw all of them.
            layer.Object.AddComponent<ScreenSpaceCanvasCameraSetter>().m_SortingLayer = "UI";
            return layer;
        }
    }
}
