/*
 * Fills the services page of the cheats menu with tests of servers, consent, sign-in, messages and
 * clips. Two buttons open other scenes through a SceneButton, and nearly all others call the
 * shared CheatsView. The view also receives some buttons, objects and labels.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsServicesPart() : CheatsPart(On.Services, "Services")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = CheatsMenu.ViewOf(page);
        var scenes = page.ToolScreen.SceneObject.AddComponent<SceneButton>();
        // No click is bound here; the view only receives the object of the button.
        var toMain = page.Button("To the first scene");
        view.mainSceneButtonObj = toMain.SceneObject;
        page.Button("Server settings").Clicked.Calls(scenes, static s => s.Open, ScenePaths.kDevSettingsMenu.name!);
        page.Button("Kept answers").Clicked.Calls(scenes, static s => s.Open, ScenePaths.kResponseSnapshotsMenu.name!);
        page.Button("Consent").Clicked.Calls(view, static v => v.OnGdprUpdateConsent);
        page.Button("Help").Clicked.Calls(view, static v => v.OnTestHelpshiftButton);
        var signIn = page.Button("FB Login");
        signIn.Clicked.Calls(view, static v => v.OnTestFacebookBUtton);
        // The view gets the label inside the button, so it can change the words without knowing
        // how the button is built.
        view.facebookButtonText = LabelOf(signIn);
        page.Button("Log a fault").Clicked.Calls(view, static v => v.TestExceptionLogging);
        page.Button("Low memory").Clicked.Calls(view, static v => v.OnTriggerLowMemoryClicked);
        var size = page.Button("Switch to LD", 330);
        size.Clicked.Calls(view, static v => v.OnSDLDButtonClicked);
        view.toggleSDLDText = LabelOf(size);

        page.Caption("Messages");
        page.Button("Made-up push").Clicked.Calls(view, static v => v.OnTestPushButton);
        page.Button("Message with a link", 330).Clicked.Calls(view, static v => v.OnTestInAppMessageButton);
        page.Button("Reminder (idle)").Clicked.Calls(view, static v => v.OnTestLocalNotification);
        page.Button("Campaigns (idle)").Clicked.Calls(view, static v => v.OnSwrveDashboardButton);

        var group = page.Group("Clips");
        // The view holds the whole group as one object. What is added through group is hidden or
        // shown with it, while a button added through page would stay outside.
        view.requiresLogin = group.Object;
        group.Caption("Clips");
        view.rewardedAdButton = group.Button("Earn", 400);
        view.rewardedAdButton.Clicked.Calls(view, static v => v.OnTestRewardedAdButton);
        view.rewardedAdButtonText = LabelOf(view.rewardedAdButton);
        view.interstitialAdButton = group.Button("Between scenes");
        view.interstitialAdButton.Clicked.Calls(view, static v => v.OnTestInterstitialAdButton);
        view.offerwallButton = group.Button("Offer wall");
        view.offerwallButton.Clicked.Calls(view, static v => v.OnTestOfferwallButton);
        group.Button("Clip debugger").Clicked.Calls(view, static v => v.OnApplovinMaxDebuggerButton);
    }

    /// <summary>
    /// Searches inactive objects too, so a label that is switched off is still found. The result is
    /// taken as present: for a button without a label the caller would get null.
    /// </summary>
    private static Label LabelOf(Button button) => button.SceneObject.FindBelow<Label>(withInactive: true)!;
}
