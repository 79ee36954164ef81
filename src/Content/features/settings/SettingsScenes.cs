using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The settings, and the choice of a language.</summary>
internal sealed class SettingsScenes(ContentBuild build)
{
    private const float Width = 520;
    private const float Side = 34;

    public void Add()
    {
        AddSettings();
        AddLanguages();
    }

    private void AddSettings()
    {
        var (menu, panel) =
            AddWindow<SettingsMenu>(ScenePaths.kSettingsMenu, "SettingsMenu:Title", 486, m => m.OnCloseButtonPressed);
        menu.m_Window = panel.Behaviour;
        panel.FadeWhenCovered();
        menu.m_SfxCheckbox = panel.SwitchLine("icon-sound", "SettingsMenu:Sound", 72);
        menu.m_MusicCheckBox = panel.SwitchLine("icon-music", "SettingsMenu:Music", 162);
        var button = panel.CreamButton("Language", new Rect(90, 362, Width - 180, 70));
        button.onTapped.Calls(menu, m => m.OnLanguagePressed);
        Pane.Localize(button, "SettingsMenu:Language");
        var word = button.SceneObject.FindBelow<Label>(withInactive: true)!;
        word.Transform.AnchoredPosition += new Vector2(16 * Pane.Unit, 0);
        panel.Picture("icon-globe", 44, 35).SceneObject.SetParent(word.SceneObject.Parent, keepWorld: false);
        AddCredits(menu, panel);
    }

    /// <summary>They have to be fetched: a bar on the button tells how far they are.</summary>
    private void AddCredits(SettingsMenu menu, Pane panel)
    {
        var place = new Rect(90, 262, Width - 180, 70);
        var button = panel.CreamButton("Credits", place);
        button.onTapped.Calls(menu, m => m.OnCreditsPressed);
        Pane.Localize(button, "SettingsMenu:Credits");

        var template = Pane.Template("DownloadBar", build.Kit, place.Width - 60, 16);
        var bar = template.Part("Bar", new Rect(0, 0, template.Size.X, template.Size.Y));
        var progress = bar.Object.AddComponent<AssetLoadingProgressBar>();
        progress.m_FillBar = bar.ProgressBar(Tone.Green, new Rect(0, 0, bar.Size.X, bar.Size.Y), 0);
        var view = template.Object.AddComponent<BundleProgressView>();
        view.loadingDialogPrefab = progress;
        build.Bundle(ScenePaths.kSettingsMenu.bundle!).Add(template.Object.Name, template.Object);

        var instantiator = menu.m_CreditsProgress = panel.Object.AddComponent<BundleProgressInstantiator>();
        instantiator.m_ViewToInstantiate = view;
        instantiator.m_ProgressParent = panel.Point("Progress", place.X + place.Width / 2, place.Max.Y + 16).Object;
        menu.m_CreditsAssets = build.Get<CreditsContent>().Requirements;
    }

    private void AddLanguages()
    {
        const float gap = 18, top = 88, step = 88;
        const float width = (Width - 2 * Side - gap) / 2, right = Side + width + gap;
        var (menu, panel) =
            AddWindow<LanguageMenu>(ScenePaths.kLanguagesMenu, "SettingsMenu:Language", 520, m => m.OnClosePressed);
        menu.m_Window = panel.Behaviour;
        menu.m_EnglishCheckbox = Choice("LanguageMenu:English", Side, 0);
        menu.m_FrenchCheckbox = Choice("LanguageMenu:French", right, 0);
        menu.m_ItalianCheckbox = Choice("LanguageMenu:Italian", Side, 1);
        menu.m_GermanCheckbox = Choice("LanguageMenu:German", right, 1);
        menu.m_SpanishCheckbox = Choice("LanguageMenu:Spanish", (Width - width) / 2, 2);

        // It lies where the settings have their button, so that a second tap on that chooses no language.
        var note = panel.Tray(new Rect(Side, 362, Width - 2 * Side, 120));
        note.Picture("icon-globe", 62, 60, 1.6f);
        Pane.Localize(note.Label("Note", TextStyle.Body.Left, new Rect(118, 12, 316, 96)), "LanguageMenu:Restart");

        UICheckbox Choice(string id, float x, int row) => panel.ChoiceBox(id, new Rect(x, top + row * step, width, 64));
    }

    private (T Menu, Pane<WindowMotion> Panel) AddWindow<T>(
        AssetPath path, string title, float height, Func<T, Action> close)
        where T : Component, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var menu = screen.Object.AddComponent<T>();
        var panel = screen.Window("Window", Width, height);
        panel.Behaviour.SceneObject.IsActive = true;
        Pane.Localize(panel.Title(title, width: 320), title);
        panel.CloseButton().onTapped.Calls(menu, close);
        screen.BackKey().Calls(menu, close);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (menu, panel);
    }
}
