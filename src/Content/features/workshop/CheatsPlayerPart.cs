/*
 * Fills the player's page of the cheats menu with currency, energy, rewards, named saves and
 * automatic saves. Nearly all controls are stored in the shared CheatsView, whose methods the
 * buttons and inputs call. The two amounts are made by CheatsMenu.Award, which puts an input and a
 * button below a component of their own. Controls are created in reading order, so moving a line
 * also moves its control on the page.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsPlayerPart() : CheatsPart(On.Player, "Belongings")
{
    /// <summary>
    /// Puts these tools below those of the same page that keep the default order of 0.
    /// </summary>
    public override int Order => 1;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = CheatsMenu.ViewOf(page);
        view.genericCurrencyDropdown = page.Dropdown("Currency", 340);
        // Award returns the component and its button without joining them, so the caller has to
        // store the button. The view also gets the currency component, beside the dropdown that
        // names the currency.
        var (currency, addCurrency) = CheatsMenu.Award<CheatAwardCurrency>(page, "Amount of currency");
        (view.genericCurrencyCheatAward, currency.addCurrencyButton) = (currency, addCurrency);
        page.NewLine();
        page.Text("Energy", 340);
        // Unlike currency, energy has nothing to choose, and the view gets no reference to it.
        var (energy, addEnergy) = CheatsMenu.Award<CheatAwardEnergy>(page, "Amount of energy");
        energy.addEnergyButton = addEnergy;

        page.Caption("Rewards");
        // Neither input has a handler here; of these controls, only the Give button calls the
        // view.
        view.giveRewardRewardID = page.Input("Reward id", 200, InputContent.Integer);
        view.giveRewardAmount = page.Input("How often", 200, InputContent.Integer);
        page.Button("Give (idle)").Clicked.Calls(view, static v => v.OnGiveRewardIDButtonPressed);
        page.Button("Mystery box").Clicked.Calls(view, static v => v.OnMysteryBoxButton);
        page.Button("Totem boost (idle)").Clicked.Calls(view, static v => v.OnGetShuffledTotemBoostButton);

        page.Button("Teams").Clicked.Calls(view, static v => v.OnSocialTeamCheatsButton);

        page.Caption("Saves with a name");
        view.saveFileTagText = page.Input("Tag");
        var (write, restore) = (page.Button("Write (idle)"), page.Button("Restore (idle)"));
        write.Clicked.Calls(view, static v => v.OnSaveFileTagSaveButton);
        restore.Clicked.Calls(view, static v => v.OnSaveFileTagRestoreButton);
        (view.m_WriteSaveTagButton, view.m_RestoreSaveTagButton) = (write.SceneObject, restore.SceneObject);
        view.statusText = page.Text("", 560);

        page.Caption("Saves by themselves");
        view.autosaveEnabledToggle = page.Toggle("Before tasks (idle)", 330);
        view.autosaveEnabledToggle.Changed.Calls(view, static v => v.OnAutosaveEnableToggle);
        view.autosavePrefixText = page.Input("Their prefix", 240);
        view.autosavePrefixText.Changed.Calls(view, static v => v.OnAutosavePrefixChanged);
        view.autosaveCountText = page.Input("Their number", 240, InputContent.Integer);
        view.autosaveCountText.Changed.Calls(view, static v => v.OnAutosaveCountChanged);
        view.autosaveLastTagText = page.Text("");
        page.NewLine();
        // Repeats the three settings above for tutorials, with separate fields and handlers. Only
        // the first group has a text for the last tag.
        view.autosaveTutorialEnabledToggle = page.Toggle("Before tutorials (idle)", 330);
        view.autosaveTutorialEnabledToggle.Changed.Calls(view, static v => v.OnAutosaveTutorialEnableToggle);
        view.autosaveTutorialPrefixText = page.Input("Their prefix", 240);
        view.autosaveTutorialPrefixText.Changed.Calls(view, static v => v.OnAutosaveTutorialPrefixChanged);
        view.autosaveTutorialCountText = page.Input("Their number", 240, InputContent.Integer);
        view.autosaveTutorialCountText.Changed.Calls(view, static v => v.OnAutosaveTutorialCountChanged);
    }
}
