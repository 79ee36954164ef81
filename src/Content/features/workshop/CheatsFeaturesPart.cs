/*
 * Fills the page of switches in the cheats menu. Most toggles go into fields of the CheatsView
 * that all pages share, and some also call it when they change. The picker of daily goals, the
 * unlock buttons and the options have small components of their own instead, which are given their
 * controls here. AddHidden ends the page with texts whose components deal with cheats and
 * debugging.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsFeaturesPart() : CheatsPart(On.Features, "Switches")
{
    /// <summary>
    /// Comes after any tool on the same page that keeps the default order of 0.
    /// </summary>
    public override int Order => 1;

    public override void Add(ToolPage page, ContentBuild build)
    {
        const float wide = 480;
        var view = CheatsMenu.ViewOf(page);
        var cheats = page.Toggle("Cheats", wide);
        cheats.SceneObject.AddComponent<CheatsEnabledToggle>();
        // This toggle and the next two are only handed to the view; no handler is attached to them
        // here.
        view.UnlockAllCharactersToggle = page.Toggle("All characters are open (idle)", wide);
        view.UnlockAllFeaturesToggle = page.Toggle("All features are open (idle)", wide);
        view.TutorialsActiveToggle = page.Toggle("No tutorials (idle)", wide);
        view.DailyLoginActiveToggle = page.Toggle("No daily delivery (idle)", wide);
        view.DailyLoginActiveToggle.Changed.Calls(view, static v => v.OnDailyLoginActive);
        view.EventPopupsActiveToggle = page.Toggle("No windows of events (idle)", wide);
        view.EventPopupsActiveToggle.Changed.Calls(view, static v => v.OnEventPopupsActive);
        view.ForceEnableDeviceToggle = page.Toggle("Any device will do (idle)", wide);
        view.ForceEnableDeviceToggle.Changed.Calls(view, static v => v.OnForceEnableDevice);
        view.GdprEnabledToggle = page.Toggle("Asks for consent (idle)", wide);
        view.IsUnderageToggle = page.Toggle("The player is a child (idle)", wide);
        view.LocalizationToggle = page.Toggle("Longer texts (idle)", wide);
        view.LocalizationToggle.Changed.Calls(view, static v => v.OnLocalizationDummyPassToggle);
        view.localizationDummyPassLengthText = page.Input("How much longer", 240, InputContent.Decimal);
        view.localizationDummyPassLengthText.Submitted.Calls(view, static v => v.OnLocalizationDummyPassLengthChange);

        page.Caption("Goals of the day");
        var goals = page.Place("Goal picker", 1060);
        // The picker sits on the object of the place that holds its controls. They fit side by
        // side: the button begins at 774, 14 after the dropdown, and ends at 1054 of 1060.
        var picker = goals.Object.AddComponent<CheatDailyGoalPicker>();
        picker.m_DailyGoalDropdown = goals.Dropdown(new Rect(0, 0, 760, 56));
        picker.m_SetGoalButton = goals.CreamButton("Set goal", new Rect(774, 0, 280, 52));
        picker.m_SetGoalButton.Clicked.Calls(picker, static p => p.OnSetDailyGoalbuttonPressed);

        page.Caption("Features that are closed");
        foreach (var feature in new[]
            { FeatureUnlockType.VIPLevels, FeatureUnlockType.CookingEvent, FeatureUnlockType.DailyGoals })
        {
            var button = page.Button($"{feature} (idle)", 380);
            // Each pass adds another component of this type to the one screen object, so a search
            // by type there can't tell the features apart. The pair of button and feature set
            // below does that.
            var unlock = page.ToolScreen.SceneObject.AddComponent<FeatureUnlockCheatButton>();
            (unlock.m_UnlockButton, unlock.m_FeatureType) = (button, feature);
        }

        page.Caption("Options");
        foreach (var option in new[]
            { CheatOptionActivator.Option.VenueOptimizationDiagnostics, CheatOptionActivator.Option.TotemBoostAnimation })
        {
            var toggle = page.Toggle($"{option} (idle)", wide + 120);
            // Here the component sits on the toggle itself, so each option has its own object.
            var activator = toggle.SceneObject.AddComponent<CheatOptionActivator>();
            (activator.m_Option, activator.m_Toggle) = (option, toggle);
        }
        AddHidden(page);
    }

    /// <summary>Features that are hidden from players are hidden here too.</summary>
    private static void AddHidden(ToolPage page)
    {
        page.Text("For cheats only").SceneObject.AddComponent<ForCheatsOnly>().m_WatchUserEnabledCheats = true;
        page.Text("For debugging only").SceneObject.AddComponent<ForDebugOnly>();
        // This component sits on the screen and lists the object it controls, whereas the two
        // above sit on their own texts.
        page.ToolScreen.SceneObject.AddComponent<CheatsEnabledView>().m_ActiveIfCheatsEnabled =
            [page.Text("With cheats only").SceneObject];
    }
}
