using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Who has made the game. Few players look, so it does not ship.</summary>
internal sealed class CreditsContent() : FeatureContent("credits")
{
    /// <summary>For those who lead here: they can show how far it is.</summary>
    public AssetRequirementSet Requirements { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (path, music) = (ScenePaths.kCreditsMenu, "Credits_Music");
        build.Served.Add(path.bundle!);
        Requirements = build.BuiltIn.Add(
            "CreditsAssetRequirements", new AssetRequirementSet { assetSpecs = [path.bundle!] });
        build.Sounds.AddBank(music, path.bundle!);

        var screen = Pane.Screen(path.name!, build.Kit);
        var menu = screen.Object.AddComponent<CreditsMenu>();
        var panel = screen.Window("Window", 520, 300);
        panel.Behaviour.SceneObject.IsActive = true;
        menu.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Credits", width: 320), "CreditsMenu:Title");
        panel.CloseButton().onTapped.Calls(menu, m => m.OnCloseButton);
        screen.BackKey().Calls(menu, m => m.OnCloseButton);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
