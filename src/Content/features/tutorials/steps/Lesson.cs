using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// The steps of a tutorial. Bubbles take the texts "tutorial:NAME:1", "tutorial:NAME:2" … in the order in which they are
/// written here.
/// </summary>
/// <param name="name">That of the tutorial. Its file has it too.</param>
internal sealed class Lesson(string name, [CallerFilePath] string file = "")
{
    /// <summary>Nobody reads more.</summary>
    private const int MostBubbles = 5;

    /// <summary>
    /// What each kind of step can be told, besides what all can; "!" stands behind what it must be told, and "*" behind
    /// the beginning of what may come several times.
    /// </summary>
    private static readonly Dictionary<TutorialStepType, string> s_Parameters = new()
    {
        [TutorialStepType.PlaceArrowAtEntity] = Names(PlaceArrowAtEntityTutorialStepSystem.GetStepParams),
        [TutorialStepType.PlaceHighlightAtEntity] =
            Names(PlaceHighlightAtEntityTutorialStepSystem.GetStepParams) + " rectangle",
        [TutorialStepType.WhitelistTaps] = "entities!",
        [TutorialStepType.WaitForTaps] = "entities!",
        [TutorialStepType.WaitForTime] = "waitTime!",
        [TutorialStepType.MoveMapCamera] = "panPosition panTime panScale waitUntilFinished",
        [TutorialStepType.Action] = "actionType! actionParams partialParamMatchAllowed",
        [TutorialStepType.LoadVenueLevel] = "venue! chapter! level!",
        [TutorialStepType.SetStateVariable] = "variable*",
        [TutorialStepType.AddFrenzyPoints] = "frenzyPointsToAdd!",
        [TutorialStepType.LerpFrenzyPoints] =
            "frenzyMaxPercent! timeToAddFrenzyPoints reduceMaxPercentByBonusTypesAndCounts",
        [TutorialStepType.SetStationTimerTime] = "stationTimerId! stationTimerTime!",
        [TutorialStepType.ClaimItem] =
            "items borrowed_items addToCachedInventory deferAwardOnHUD collectToHUDFlow collectToHUDOriginObjName",
        [TutorialStepType.HasItemLogicBranch] = "items! itemType! onTrue! onFalse!",
        [TutorialStepType.AutoScrollScrollRectToElement] =
            "scrollViewName! elementName! offsetInViewPort clamp useNormalized",
        [TutorialStepType.SetPauseState] = "inputContextPause gameContextPause",
        [TutorialStepType.OverrideTimer] = "timers! time!",
        [TutorialStepType.SetConfigMacros] = "macro*",
        [TutorialStepType.SetPauseStateToEntity] = "entities! isPaused",
        [TutorialStepType.FollowDeeplink] = "url!",
        [TutorialStepType.PlayCutScene] = "cutsceneBundle! cutsceneAsset!",
        [TutorialStepType.QuestStatusLogicBranch] = "questRefId! questStatusType! onTrue! onFalse!",
        [TutorialStepType.QuestStatusLogicSwitch] = "questRefId! onStatus_*",
        [TutorialStepType.WaitForQuestStatus] = "questRefId! questStatusType!",
        [TutorialStepType.GoToStepId] = "stepId!",
        [TutorialStepType.StartQuest] = "questRefId!",
        [TutorialStepType.AssignPartiesToTables] = "assign*",
        [TutorialStepType.UnlockFeature] = "unlockType!",
        [TutorialStepType.SetComponentEnabledStatus] = "gameObjectName! enabled! componentType",
        [TutorialStepType.OverrideVenueStoreRec] = "heartUpgradeId coinUpgradeId speedUpgradeId",
        [TutorialStepType.OverrideLevelFinishStats] = "hearts_per_customer*",
        [TutorialStepType.SetPostLevelContext] = "autoDirectToQuestLog!",
        [TutorialStepType.TakeOrdersFromCustomers] = "parties",
        [TutorialStepType.RefreshVenueStore] = "cellIndex*",
        [TutorialStepType.HasRegisteredObjectLogicBranch] = "objects! needsToBeActive onTrue! onFalse!",
        [TutorialStepType.WaitForAssetSet] = "assetSetName assetSetNames",
        [TutorialStepType.InvokeGameEvent] = "eventType! renameName deferredCurrencyTypes",
        [TutorialStepType.PushScene] = "bundle! scene! *",
        [TutorialStepType.WaitForGameEvent] = "name!",
        [TutorialStepType.ChangeScene] = "bundle! scene!",
        [TutorialStepType.PreventTutorialIfAssetSetIsntDownloaded] = "assetSetName!",
        [TutorialStepType.WaitForDelay] = "delay!",
        [TutorialStepType.PauseEntityAtTimeRemaining] = "entities! pauseAtTimeRemaining!",
        [TutorialStepType.EventStatusLogicBranch] = "templateType! eventTimeTenses! onTrue! onFalse!",
        [TutorialStepType.WaitForSupply] = "supplyId!",
        [TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap] = Pointing,
        [TutorialStepType.PlaceArrowAtElementAndWaitForAnyTap] = Pointing,
        [TutorialStepType.PlaceHighlightAndArrowAtElementAndWaitForAnyTap] = Pointing,
        [TutorialStepType.PlaceHighlightAndArrowAndWaitForElementTap] = Pointing + " entities!",
        [TutorialStepType.PlaceArrowAtElementAndWaitForElementTap] = Pointing + " entities!",
        [TutorialStepType.PlaceHighlightAtElementAndWaitForElementTap] = Pointing + " entities!",
    };

    /// <summary>Of a bubble: above a row of choices at the foot of the screen, and below what they change.</summary>
    private const string Above = "sbPosition=0.5,0.42";

    private readonly List<Step> m_Steps = [];
    private string m_NextId = "";

    private static string Pointing =>
        $"{Names(PlaceArrowAtEntityTutorialStepSystem.GetStepParams)} "
        + $"{Names(PlaceHighlightAtEntityTutorialStepSystem.GetStepParams)} waitTime";

    public string Name => name;

    /// <summary>The next step can be gone to by this name.</summary>
    public Lesson Here(string id)
    {
        m_NextId = id;
        return this;
    }

    /// <param name="settings">"name=value".</param>
    public Lesson Do(
        TutorialStepType type, string[]? settings = null, string? json = null, [CallerLineNumber] int line = 0)
    {
        var id = m_NextId == "" ? $"step_{m_Steps.Count + 1}" : m_NextId;
        m_NextId = "";
        var pairs = (settings ?? []).Select(static setting => setting.Split('=', 2));
        m_Steps.Add(new Step(id, type, [.. pairs.Select(static pair => (pair[0], pair[1]))], json, line));
        return this;
    }

    /// <summary>All can be tapped from now on.</summary>
    public Lesson Free([CallerLineNumber] int line = 0) => Do(TutorialStepType.RemoveBlockAllTaps, line: line);

    /// <param name="variables">"MaxActiveCustomerCount:int=1".</param>
    public Lesson Set(string[] variables, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.SetStateVariable,
        [.. variables.Index().Select(static entry => $"variable{entry.Index + 1}={entry.Item}")], line: line);

    /// <summary>Goes on when that has happened, also if it was since the last step that waited for something.</summary>
    public Lesson Await(TutorialActionType action, string about = "", [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.Action,
        about == "" ? [$"actionType={action}"] : [$"actionType={action}", $"actionParams={about}"], line: line);

    /// <summary>The player has started a level, and its scene comes up.</summary>
    public Lesson AwaitShift(int venue, [CallerLineNumber] int line = 0) =>
        Free(line).Await(TutorialActionType.ChangeScene, $"Venue_{venue}", line);

    /// <summary>A bubble, without a light or an arrow, until the player has read it.</summary>
    /// <param name="height">Of its middle, as a share of the screen's.</param>
    public Lesson Say(string animation = "", float height = 0.3f, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.WaitForAnyTap, Bubble(FormattableString.Invariant($"sbPosition=0.5,{height}"), animation),
        line: line);

    /// <summary>Light and arrow on the one thing that can be tapped, with a bubble, until it is tapped.</summary>
    /// <param name="above">How far its middle lies above its place: that of furniture is its foot.</param>
    /// <param name="wide">How much wider than usual the light is, for a wide button.</param>
    /// <param name="fromRight">The arrow comes from there: there is no room on the left.</param>
    /// <param name="others">They can be tapped instead, by their names.</param>
    /// <param name="speaksAbove">The bubble hides no row of choices at the foot of the screen.</param>
    public Lesson Tap(
        string target, bool speaks = true, float above = 0, float wide = 1, bool fromRight = false, string others = "",
        bool speaksAbove = false, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.PlaceHighlightAndArrowAndWaitForElementTap,
        [
            $"entity={target}", $"entities={target}{(others == "" ? "" : ",")}{others}",
            FormattableString.Invariant($"highlightPositionOffset=0,{above}"),
            FormattableString.Invariant($"spotlightScale={wide},1"), .. Arrow(above, wide, fromRight),
            .. speaks ? Bubble(speaksAbove ? Above : $"sbEntity={target}") : [],
        ],
        line: line).Do(TutorialStepType.RemoveTutorialSpeechBubble, line: line);

    /// <summary>A light on something, with a bubble, until the player has read it.</summary>
    /// <param name="above">See <see cref="Tap"/>.</param>
    public Lesson Show(
        string target, float wide = 1, float high = 1, float above = 0, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
        [
            $"entity={target}", FormattableString.Invariant($"highlightPositionOffset=0,{above}"),
            FormattableString.Invariant($"spotlightScale={wide},{high}"),
            .. Bubble($"sbEntity={target}"),
        ],
        line: line);

    /// <summary>An arrow and a bubble at something, while all can be tapped.</summary>
    /// <param name="above">See <see cref="Tap"/>.</param>
    public Lesson Point(
        string target, float above = 0, bool speaksAbove = false, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.PlaceArrowAtEntity,
        [
            $"entity={target}", .. Arrow(above, wide: 1, fromRight: false),
            .. Bubble(speaksAbove ? Above : $"sbEntity={target}"),
        ],
        line: line);

    public Lesson GoTo(string id, [CallerLineNumber] int line = 0) =>
        Do(TutorialStepType.GoToStepId, [$"stepId={id}"], line: line);

    public Lesson Finish([CallerLineNumber] int line = 0) => Do(TutorialStepType.FinishTutorial, line: line);

    public TextAsset Write()
    {
        var steps = new JsonObject();
        foreach (var step in m_Steps)
        {
            steps[step.Id] = new JsonObject
            {
                ["StepType"] = step.Type.ToString(),
                ["StepParams"] = string.Join(' ', step.Settings.Select(static pair => $"{pair.Name}=\"{pair.Value}\"")),
                ["JSONStepParams"] = step.Json ?? "",
            };
        }
        return new TextAsset(new JsonObject { ["TutorialSteps"] = steps }.ToJsonString());
    }

    /// <summary>Logs what the game would pass over, or wait for in vain.</summary>
    /// <param name="hasText">Whether there is a text of that id.</param>
    public void Check(Func<string, bool> hasText)
    {
        // As the game reads them: combined steps are several there.
        var read = new TutorialConfigLoader().ReadSteps(Write().Text);
        foreach (var (i, step) in m_Steps.Index())
        {
            if (m_Steps.FindIndex(other => other.Id == step.Id) != i)
                Report(step, $"there is another step {step.Id}");
            CheckSettings(step);
            foreach (var (setting, value) in step.Settings)
            {
                if (setting is "stepId" or "onTrue" or "onFalse" || setting.StartsWith("onStatus_", StringComparison.Ordinal))
                {
                    if (TutorialConfigComboStepGenerator.FindStep(read, value) < 0)
                        Report(step, $"there is no step {value}");
                }
                else if (setting == TutorialStepSystem.SpeechBubbleTextParam && !value.Contains('$') && !hasText(value))
                {
                    Report(step, $"there is no text {value}");
                }
                else if (setting == "actionType" && TutorialActionTypeUtils.Parse(value) == TutorialActionType.Unknown)
                {
                    Report(step, $"nobody does {value}");
                }
            }
        }
        if (CountBubbles() > MostBubbles)
            Report(m_Steps[^1], $"{CountBubbles()} bubbles are more than anybody reads");
    }

    /// <summary>Its tip lies on the edge of the light, a little above the middle.</summary>
    private static string[] Arrow(float above, float wide, bool fromRight)
    {
        const float radius = 0.66f, higher = 0.16f, tilt = -14;
        var x = (fromRight ? radius : -radius) * wide;
        return
        [
            FormattableString.Invariant($"arrowPositionOffset={x},{above + higher}"),
            FormattableString.Invariant($"arrowAngle={(fromRight ? 180 - tilt : tilt)}"),
        ];
    }

    private static string Names(string[] names) => string.Join(' ', names);

    private void CheckSettings(Step step)
    {
        var known = s_Parameters.GetValueOrDefault(step.Type, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var needed in known.Where(static known => known.EndsWith('!')).Select(static known => known[..^1]))
        {
            if (!step.Settings.Exists(setting => setting.Name == needed))
                Report(step, $"{step.Type} needs {needed}");
        }
        foreach (var (setting, _) in step.Settings)
        {
            if (!TutorialStepSystem.GetStepParams.Contains(setting) && !known.Any(known => known.EndsWith('*')
                ? setting.StartsWith(known[..^1], StringComparison.OrdinalIgnoreCase)
                : known.TrimEnd('!') == setting))
                Report(step, $"{step.Type} knows no {setting}");
        }
    }

    private int CountBubbles() => m_Steps.Count(static step =>
        step.Settings.Exists(static setting => setting.Name == TutorialStepSystem.SpeechBubbleTextParam));

    private string[] Bubble(string place, string animation = "") =>
    [
        $"sbText=tutorial:{name}:{CountBubbles() + 1}", place,
        .. animation == "" ? Array.Empty<string>() : [$"sbAnimation={animation}"],
    ];

    private void Report(Step step, string problem) =>
        Log.Error($"{file}({step.Line}): error: {name}, {step.Id}: {problem}.");

    private sealed record Step(
        string Id, TutorialStepType Type, List<(string Name, string Value)> Settings, string? Json, int Line);
}
