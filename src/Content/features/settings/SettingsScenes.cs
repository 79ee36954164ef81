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
        const float width = 580, top = 110, height = 316;
        var (menu, panel) = AddWindow<SettingsMenu>(
            ScenePaths.kSettingsMenu, "SettingsMenu:Title", top + height + 30, m => m.OnCloseButtonPressed, width);
        menu.m_Window = panel.Behaviour;
        panel.FadeWhenCovered();
        var (group, pages) = panel.TabbedCard(
            new Rect(24, top, width - 48, height),
            ("settingsTab", "SettingsMenu:Options"),
            ("communityTab", "SettingsMenu:Harbour"),
            ("redeemOffersTab", "SettingsMenu:Offers"));
        // There are no offers yet.
        group.SceneObject.FindChild("redeemOffersTab")!.IsActive = pages[2].Object.IsActive = false;

        menu.m_SfxCheckbox = pages[0].SwitchLine("icon-sound", "SettingsMenu:Sound", 28);
        menu.m_MusicCheckBox = pages[0].SwitchLine("icon-music", "SettingsMenu:Music", 118);
        AddButton(pages[0], "Language", "icon-globe", 216).onTapped.Calls(menu, m => m.OnLanguagePressed);
        AddButton(pages[1], "HowToPlay", "icon-cloche", 24).onTapped.Calls(menu, m => m.OnHowToPlayPressed);
        AddNoticeboard(pages[1]);
        AddCredits(menu, pages[1]);
    }

    private static void AddNoticeboard(Pane page)
    {
        var button = AddButton(page, "Noticeboard", "icon-board", 214);
        button.onTapped.Calls(button.SceneObject.AddComponent<NoticeboardButton>(), b => b.OnPressed);
    }

    /// <summary>They have to be fetched: a bar below the button tells how far they are.</summary>
    private void AddCredits(SettingsMenu menu, Pane page)
    {
        const float top = 110, width = 300, height = 16;
        AddButton(page, "Credits", "icon-smile", top).onTapped.Calls(menu, m => m.OnCreditsPressed);

        var template = Pane.Template("DownloadBar", build.Kit, width, height);
        var bar = template.Part("Bar", new Rect(0, 0, width, height));
        var progress = bar.Object.AddComponent<AssetLoadingProgressBar>();
        progress.m_FillBar = bar.ProgressBar(Tone.Green, new Rect(0, 0, width, height), 0);
        var view = template.Object.AddComponent<BundleProgressView>();
        view.loadingDialogPrefab = progress;
        build.Bundle(ScenePaths.kSettingsMenu.bundle!).Add(template.Object.Name, template.Object);

        var instantiator = menu.m_CreditsProgress = page.Object.AddComponent<BundleProgressInstantiator>();
        instantiator.m_ViewToInstantiate = view;
        instantiator.m_ProgressParent = page.Point("Progress", page.Size.X / 2, top + 80).Object;
        menu.m_CreditsAssets = build.Get<CreditsContent>().Requirements;
    }

    private static ButtonAdv AddButton(Pane page, string name, string icon, float top)
    {
        const float side = 86;
        var button = page.CreamButton(name, new Rect(side, top, page.Size.X - 2 * side, 70));
        Pane.Localize(button, $"SettingsMenu:{name}");
        var word = button.SceneObject.FindBelow<Label>(withInactive: true)!;
        word.Transform.AnchoredPosition += new Vector2(22 * Pane.Unit, 0);
        word.Transform.SizeDelta -= new Vector2(44 * Pane.Unit, 0);
        page.Picture(icon, 44, 35).SceneObject.SetParent(word.SceneObject.Parent, keepWorld: false);
        return button;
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
        AssetPath path, string title, float height, Func<T, Action> close, float width = Width)
        where T : Component, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var menu = screen.Object.AddComponent<T>();
        var panel = screen.Window("Window", width, height);
        panel.Behaviour.SceneObject.IsActive = true;
        Pane.Localize(panel.Title(title, width: 320), title);
        panel.CloseButton().onTapped.Calls(menu, close);
        screen.BackKey().Calls(menu, close);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (menu, panel);
    }
}
