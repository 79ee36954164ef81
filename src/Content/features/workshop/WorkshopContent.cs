/*
 * Fills the workshop bundle with the developer scenes and with two panels, the tray and the
 * console. Scenes come from ToolScene.MakeAll, so a new subclass needs no entry here. Panels go
 * through AddPanel, which lifts them above scenes and loading screen.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer tools.</summary>
internal sealed class WorkshopContent() : FeatureContent("workshop")
{
    /// <summary>Sorting order above all scenes and the loading screen.</summary>
    private const int Order = LoadingScreen.Order + 100;

    public override void Add(ContentBuild build)
    {
        var workshop = build.Bundle(WorkshopPanels.Bundle);
        build.Content.KeepUnlisted(workshop);
        // Make runs before World is copied, so objects that a scene adds to World while it is
        // built are included.
        foreach (var scene in ToolScene.MakeAll<ToolScene>())
            workshop.AddScene(scene.Name, [scene.Make(build), .. scene.World]);
        AddPanel(WorkshopPanels.Tray, new WorkshopTray(
            workshop.Add("WorkshopLevel", WorkshopLevel.Make(build.Kit)),
            workshop.Add("WorkshopDifficulty", WorkshopLevel.MakeDifficulty(build.Kit))).Add);
        // The log spans x from 30 to 1110, which leaves the tray free, as that begins at 1140.
        AddPanel(WorkshopPanels.Console, static screen =>
        {
            var log = screen.Middle("Page", 1600, 1000).LogText(new Rect(30, 480, 1080, 490));
            log.SceneObject.AddComponent<GameLogView>().m_Log = log;
        });

        void AddPanel(string name, Action<Pane> add)
        {
            var screen = Pane.Screen(name, build.Kit);
            screen.Object.GetComponent<Canvas>()!.SortingOrder = Order;
            add(screen);
            workshop.Add(name, screen.Object);
        }
    }
}
