/*
 * Shows tutorial overlays and the modal for new items without playing up to the tutorials that use
 * them. Teach builds a tutorial from steps given in code and starts it through the
 * TutorialManager. ShowNew skips the tutorial and hands the parameters of a single step to the
 * system that pushes scenes. Both depend on a venue that is already running, because the steps
 * name its entities, supplies and guests.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for everything that tutorials draw over the game.</summary>
internal static class TutorialStops
{
    /// <summary>Two spotlights, an arrow and the bubble, during a shift.</summary>
    [Stop("TutorialCanvas", From = "Venue_1", IsMoment = true, Back = "Venue_1")]
    public static void ToBubble(GameRun run)
    {
        // The steps run in the order given. The last one waits for a tap, which keeps the
        // spotlights and the arrow of the earlier ones on screen.
        Teach(
            (TutorialStepType.PlaceHighlightAtEntity, new() { ["entity"] = "v1_coffee", ["positionOffset"] = "0,0.3" }),
            (TutorialStepType.PlaceHighlightAtEntity, new()
            {
                ["entity"] = "table_1", ["spotlightScale"] = "1.7,1.2", ["positionOffset"] = "0,0.42",
            }),
            (TutorialStepType.PlaceArrowAtEntity, new()
            {
                ["entity"] = "table_1", ["positionOffset"] = "-1.12,0.66", ["arrowAngle"] = "-14",
            }),
            (TutorialStepType.WaitForAnyTap, new()
            {
                ["sbText"] = "Click the table, and we’ll save these coins. They buy us a better coffee machine!",
                ["sbPosition"] = "0.33,0.15",
            }));
        run.Await("Any tap hint");
        run.Wait(0.5);
    }

    [Stop("NewItemModal", From = "Venue_1.Banner")]
    public static void ToNewDish(GameRun run) => ShowNew(run, new()
    {
        ["supplyId"] = "103", ["stationId"] = "13",
        ["serveToCharacterId1"] = "1", ["serveToCharacterId2"] = "2",
    });

    [Stop("NewItemModal.Two", From = "Venue_2.Banner")]
    public static void ToTwoNewDishes(GameRun run) => ShowNew(run, new()
    {
        ["supplyId"] = "210", ["otherSupplyId"] = "211", ["stationId"] = "258", ["howToString"] = "supply:210:howTo",
    });

    [Stop("NewItemModal.Guests", From = "Venue_1.Banner")]
    public static void ToNewGuests(GameRun run)
    {
        // Uses the first party of the running shift, so at least one must exist; its id is only
        // known at run time.
        var party = CustomerPartyUtils.Parties![0].PartyData;
        ShowNew(run, new() { ["partyId"] = $"{party.id}", ["partySupplyId1"] = "101", ["partySupplyId2"] = "103" });
    }

    /// <summary>
    /// Adds the bundle and scene to the caller's dictionary, which is therefore changed. Callers
    /// give only the content and pass a new dictionary each time.
    /// </summary>
    private static void ShowNew(GameRun run, Dictionary<string, string> stepParams)
    {
        var path = ScenePaths.kNewItemModal;
        (stepParams["bundle"], stepParams["scene"]) = (path.bundle!, path.name!);
        PushSceneTutorialStepSystem.HandlePushScene(stepParams);
        run.AwaitScene(path.name!);
        run.Wait(0.6);
    }

    private static void Teach(params (TutorialStepType Type, Dictionary<string, string> Params)[] steps)
    {
        // Goes through the game's own parser, so the config has the form of one that was loaded.
        var config = TutorialConfig.Parse(new DictParser(
            Json.ParseObject("""{"id":4999,"name":"kTrial","isSkippable":true,"triggerType":"Other","triggerValue":"trial"}"""),
            typeof(TutorialConfig)));
        // Names count from 1 and indices from 0: the first step is step_1 with index 0.
        TutorialManager.Instance.StartTutorial(new TutorialData(config, [.. steps.Select(
            (step, i) => new TutorialStepConfig($"step_{i + 1}", i, step.Type, step.Params, null))]));
        // The server does not know this tutorial.
        TutorialManager.Instance.ActiveTutorial!.Finished = true;
    }
}
