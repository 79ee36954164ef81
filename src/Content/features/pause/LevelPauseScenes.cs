/*
 * Builds the pause menu and the question that follows when a player wants to give up a shift. Each
 * scene has its own view component, which gets the window and the parts it changes later, while
 * the buttons are connected to the view's methods. The menu goes into the built-in bundle, the
 * question into the one named by its scene path.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Pause menu, and the confirmation for giving up a shift.</summary>
internal sealed class LevelPauseScenes(ContentBuild build, Artwork kit)
{
    public const string MenuName = "LevelPauseMenu";

    public void Add()
    {
        AddMenu();
        AddQuestion();
    }

    /// <summary>
    /// T ties the method to the type of the given view, so a button can't be connected to a method
    /// of another screen.
    /// </summary>
    private static void Bind<T>(ButtonAdv button, string text, T screen, Func<T, Action> method)
        where T : Component
    {
        Pane.Localize(button, text);
        button.onTapped.Calls(screen, method);
    }

    private void AddMenu()
    {
        var screen = Pane.Screen(MenuName, kit);
        var view = screen.Object.AddComponent<LevelPauseView>();
        var panel = screen.OpenWindow(480, 704);
        view.m_Window = panel.Behaviour;
        panel.Light(new Rect(100, 40, 280, 150));
        panel.Picture("dish-coffee", 240, 112, 0.95f);
        Pane.Localize(panel.Title("Pause"), "PauseMenu:Title");
        view.m_LevelText = panel.Label("", TextStyle.Headline.In(Palette.Plum), new Rect(40, 178, 400, 40));
        view.m_Goal = LevelStartBanner.AddGoal(panel, new Rect(40, 222, 400, 56), kit, isInWords: false);
        // The menu sets the goal itself, and its window reopens after the question.
        view.m_Goal.GetComponent<WinConditionView>()!.m_UseSelectedLevelWinCondition = false;
        view.m_SfxCheckbox = panel.SwitchLine("icon-sound", "SettingsMenu:Sound", 298);
        view.m_MusicCheckBox = panel.SwitchLine("icon-music", "SettingsMenu:Music", 384);
        Bind(panel.GreenButton("Continue", new Rect(75, 484, 330, 84)),
            "PauseMenu:Continue", view, v => v.OnClosePressed);
        // Both layers occupy the same place, each with a button and its line of info, so only one
        // may be visible.
        var (leave, end) = (panel.Layer("Leave"), panel.Layer("End"));
        var place = new Rect(120, 584, 240, 66);
        Bind(leave.CoralButton("Quit", place), "PauseMenu:Quit", view, v => v.OnQuitPressed);
        Bind(end.TealButton("Finish", place), "PauseMenu:Finish", view, v => v.OnFinishPressed);
        view.m_QuitInfo = AddInfo(leave, "PauseMenu:Quit:Info").SceneObject;
        // The fields for the buttons get the whole layers below, so switching one off hides its
        // info as well.
        view.m_FinishInfo = AddInfo(end, "PauseMenu:Finish:Info");
        (view.m_QuitButton, view.m_FinishButton) = (leave.Object, end.Object);
        // The menu starts with the choice to quit; the view has to swap the layers when finishing
        // is possible.
        view.m_FinishButton.IsActive = false;
        build.BuiltIn.AddScene(MenuName, screen.Object);

        static Label AddInfo(Pane layer, string text)
        {
            var label = layer.Label("", TextStyle.Caption.Centred, new Rect(20, 654, 440, 30));
            Pane.Localize(label, text);
            return label;
        }
    }

    private void AddQuestion()
    {
        const string texts = "PauseMenu:QuitConfirm:";
        var screen = Pane.Screen(ScenePaths.kLevelQuitConfirm.name!, kit);
        var view = screen.Object.AddComponent<LevelQuitConfirmScreen>();
        var panel = screen.OpenWindow(800, 340);
        // Hangs the window from the middle of the screen, shifted by the same constant that
        // VenueBuilder offers for windows.
        panel.Hang(new Vector2(0.5f), new Vector2(0, VenueBuilder.WindowDrop));
        view.m_Window = panel.Behaviour;
        panel.Light(new Rect(10, 40, 300, 290));
        view.m_Pimsy = panel.Point("Nell", 160, 306, 1.42f).Object.AddComponent<SkeletonGraphic>();
        view.m_Pimsy.Data = build.Get<NellContent>().Skeleton;
        // The figure is only decoration, so it must not catch taps.
        view.m_Pimsy.TakesRays = false;
        NellContent.Dress(view.m_Pimsy.SceneObject);

        // The with expression makes a copy, so the larger size doesn't affect other users of the
        // shared style.
        var headline = TextStyle.Headline with { Size = 38 };
        Pane.Localize(panel.Label("", headline, new Rect(316, 44, 440, 52)), texts + "Title");
        // This label gets no text key, unlike the title; the view holds it to fill in what would
        // be lost.
        view.m_Loss = panel.Label("", TextStyle.Body with { Size = 26 }, new Rect(336, 102, 400, 112));
        Bind(panel.CoralButton("Quit", new Rect(316, 227, 180, 70)),
            texts + "Quit", view, v => v.OnQuitConfirmButtonPressed);
        Bind(panel.GreenButton("Stay", new Rect(516, 220, 240, 80)),
            texts + "Continue", view, v => v.OnStayButtonPressed);
        // Closing and staying call separate methods of the view, so a change to one doesn't cover
        // the other.
        panel.CloseButton().onTapped.Calls(view, v => v.OnCloseButtonPressed);
        build.Bundle(ScenePaths.kLevelQuitConfirm.bundle!).AddScene(screen.Object.Name, screen.Object);
    }
}
