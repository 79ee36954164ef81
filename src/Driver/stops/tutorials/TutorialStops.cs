using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>What a tutorial draws over the game.</summary>
internal static class TutorialStops
{
    /// <summary>Two lights, an arrow and the bubble, in a shift.</summary>
    [Stop("TutorialCanvas", From = "Venue_1", IsMoment = true, Back = "LevelPauseMenu")]
    public static void ToBubble(GameRun run)
    {
        Teach(
            (TutorialStepType.PlaceHighlightAtEntity, new() { ["entity"] = "v1_coffee", ["positionOffset"] = "0,0.3" }),
            (TutorialStepType.PlaceHighlightAtEntity, new()
            {
                ["entity"] = "table_1", ["rectangle"] = "true", ["spotlightScale"] = "1.8,1.6", ["positionOffset"] = "0,0.5",
            }),
            (TutorialStepType.PlaceArrowAtEntity, new() { ["entity"] = "v1_coffee", ["positionOffset"] = "-0.7,0.5", ["arrowAngle"] = "-14" }),
            (TutorialStepType.WaitForAnyTap, new()
            {
                ["sbText"] = "Odette would like a coffee. Tap the machine, and I will fetch it while it’s hot!",
                ["sbPosition"] = "0.7,0.25", ["sbNextButton"] = "1",
            }));
        run.Await("Any tap hint");
        run.Wait(0.5);
    }

    private static void Teach(params (TutorialStepType Type, Dictionary<string, string> Params)[] steps)
    {
        var config = TutorialConfig.Parse(new DictParser(
            Json.ParseObject("""{"id":4999,"name":"kTrial","isSkippable":true,"triggerType":"Other","triggerValue":"trial"}"""),
            typeof(TutorialConfig)));
        TutorialManager.Instance.StartTutorial(new TutorialData(config, [.. steps.Select(
            (step, i) => new TutorialStepConfig($"step_{i + 1}", i, step.Type, step.Params, null))]));
    }
}
