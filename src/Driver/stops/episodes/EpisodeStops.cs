/*
 * Leads to the lantern nights and the secret menu. The screens that a button opens are reached by
 * taps; others, such as the preview and the completion, are pushed onto the scenes directly, so
 * the player does not have to play up to them. ToSecretMenu is also the first step to the menu
 * with a pass and to the collected rewards, where only the prepared player differs.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class EpisodeStops
{
    [Stop("EpisodeLevelInfo", From = "Map", Player = "diner")]
    public static void ToEvenings(GameRun run) => run.OpenLanternNights();

    /// <summary>The explanation opens only once.</summary>
    [Stop("EpisodeLevelIntro", From = "Map", Player = "diner")]
    public static void ToEvening(GameRun run)
    {
        run.OpenLanternNights();
        run.Wait(1);
        // Closes the explanation, at which ToEvenings stops, to get to the evening behind it.
        // TryTap lets the method go on if the explanation does not open.
        run.TryTap("Let’s go");
    }

    [Stop("EpisodeCurrencyInfo", From = "Map", Player = "diner")]
    public static void ToCurrency(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kEpisodeCurrencyInfoModal);

    [Stop("SecretMenuModal", From = "Map", Player = "diner")]
    public static void ToSecretMenu(GameRun run) => run.Tap("HudSecretMenuButton");

    /// <summary>Only looks as if the player had the pass.</summary>
    [Stop("SecretMenuModal.Pass", From = "Map", Player = "diner")]
    public static void ToSecretMenuWithPass(GameRun run)
    {
        ToSecretMenu(run);
        // Waiting for the offer makes sure that the menu is built before its objects are switched.
        var offer = run.Await("Pass on offer");
        offer.IsActive = false;
        // The owned pass is looked up beside the offer, under the same parent. It and its premium
        // part are both switched on, as a child stays hidden while its parent is inactive, and the
        // other way round its own switch counts too.
        var owned = offer.Parent!.FindChild("Pass owned")!;
        owned.IsActive = owned.FindChild("Premium pass")!.IsActive = true;
    }

    [Stop("SecretMenuInfoModal", From = "SecretMenuModal")]
    public static void ToExplanation(GameRun run) => run.Tap("SecretMenuModal/icon-info");

    [Stop("SecretMenuPurchaseModal", From = "SecretMenuModal")]
    public static void ToPasses(GameRun run) => run.Tap("Get the pass");

    [Stop("SecretMenuPlusInfoModal", From = "SecretMenuPurchaseModal")]
    public static void ToPremiumPass(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuPlusInfoModal);

    [Stop("SecretMenuPreviewModal", From = "Map", Player = "diner")]
    public static void ToPreview(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuPreviewModal);

    [Stop("SecretMenuCompleteModal", From = "SecretMenuModal")]
    public static void ToCompletion(GameRun run) => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuCompleteModal);

    /// <summary>Opens by itself over the menu.</summary>
    [Stop("SecretMenuMultiRewardCollectModal", From = "Map", Player = "pizzeria", Back = "SecretMenuModal")]
    public static void ToSeveralRewards(GameRun run) => ToSecretMenu(run);
}
