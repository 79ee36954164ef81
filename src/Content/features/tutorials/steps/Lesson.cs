using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Steps of a tutorial. Bubbles use the texts "tutorial:NAME:1", "tutorial:NAME:2" … in the order of the code.
/// </summary>
/// <param name="name">Name of the tutorial, and of its file.</param>
internal sealed class Lesson(string name, [CallerFilePath] string file = "")
{
    /// <summary>
    /// Variable with which guests never lose patience. Needed wherever a tutorial waits for the player's work, since the
    /// player cannot pause.
    /// </summary>
    public const string PatientGuests = "HappinessDecayPercent:float=0";

    /// <summary>Limit for the length of a tutorial, since players do not read more.</summary>
    private const int MostBubbles = 5;

    /// <summary>
    /// Additional parameters of each kind of step. "!" marks required ones, and "*" the prefix of a repeatable one.
    /// </summary>
    private static readonly Dictionary<TutorialStepType, string> s_Parameters = new()
    {
        [TutorialStepType.PlaceArrowAtEntity] = Names(PlaceArrowAtEntityTutorialStepSystem.GetStepParams),
        [TutorialStepType.PlaceHighlightAtEntity] =
            Names(PlaceHighlightAtEntityTutorialStepSystem.GetStepParams) + " rectangle ring",
        [TutorialStepType.WhitelistTaps] = "entities!",
        [TutorialStepType.WaitForTaps] = "entities!",
        [TutorialStepType.WaitForAnyTap] = WaitForAnyTapTutorialStepSystem.UsesParamKey,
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

    /// <summary>Size of the light around a card, relative to the card.</summary>
    private const float Air = 1.15f;

    /// <summary>Puts the tip of an arrow from above on the card's edge, to leave room for the bubble.</summary>
    private const float OnCard = 0.71f;

    /// <summary>Actions during a shift that only happen when the player works.</summary>
    private static readonly TutorialActionType[] s_ByWork =
    [
        TutorialActionType.CustomerRequestsOrder, TutorialActionType.SuccessfullyDeliveredOrder,
        TutorialActionType.CustomerPartyCheckedOut,
    ];

    /// <summary>Actions that happen only during a shift.</summary>
    private static readonly TutorialActionType[] s_DuringShift =
    [
        TutorialActionType.CustomerSpawned, TutorialActionType.CustomerReachedFrontOfLine,
        TutorialActionType.CustomerThinkingAboutOrder, .. s_ByWork,
    ];

    private readonly List<Step> m_Steps = [];
    private string m_NextId = "";

    private static string Pointing =>
        $"{Names(PlaceArrowAtEntityTutorialStepSystem.GetStepParams)} "
        + $"{Names(PlaceHighlightAtEntityTutorialStepSystem.GetStepParams)} waitTime";

    public string Name => name;

    /// <summary>Names the next step as a jump target.</summary>
    public Lesson Here(string id)
    {
        m_NextId = id;
        return this;
    }

    /// <param name="settings">Settings as "name=value".</param>
    public Lesson Do(
        TutorialStepType type, string[]? settings = null, string? json = null, [CallerLineNumber] int line = 0)
    {
        var id = m_NextId == "" ? $"step_{m_Steps.Count + 1}" : m_NextId;
        m_NextId = "";
        var pairs = (settings ?? []).Select(static setting => setting.Split('=', 2));
        m_Steps.Add(new Step(id, type, [.. pairs.Select(static pair => (pair[0], pair[1]))], json, line));
        return this;
    }

    /// <summary>Unblocks all taps.</summary>
    public Lesson Free([CallerLineNumber] int line = 0) => Do(TutorialStepType.RemoveBlockAllTaps, line: line);

    /// <param name="variables">Variables such as "MaxActiveCustomerCount:int=1".</param>
    public Lesson Set(string[] variables, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.SetStateVariable,
        [.. variables.Index().Select(static entry => $"variable{entry.Index + 1}={entry.Item}")], line: line);

    /// <summary>Waits for an action. Actions since the last waiting step count too.</summary>
    public Lesson Await(TutorialActionType action, string about = "", [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.Action,
        about == "" ? [$"actionType={action}"] : [$"actionType={action}", $"actionParams={about}"], line: line);

    /// <summary>Waits until the player has started a level and its scene is loading.</summary>
    public Lesson AwaitShift(int venue, [CallerLineNumber] int line = 0) =>
        Free(line).Await(TutorialActionType.ChangeScene, $"Venue_{venue}", line);

    /// <summary>Waits for the first moment of play in a shift, and stops its clock.</summary>
    public Lesson AwaitPlay([CallerLineNumber] int line = 0) =>
        Do(TutorialStepType.WaitForGameEvent, [$"name={nameof(VenueLevelStarted)}"], line: line)
        .Do(TutorialStepType.PauseLevelTimer, line: line)
        .Do(TutorialStepType.RefreshRegisteredObjects, line: line);

    /// <summary>
    /// Waits until the guest who comes in is at the front of the line. A tap on a table would seat her on the way there,
    /// before the tutorial asks for it.
    /// </summary>
    public Lesson AwaitGuest([CallerLineNumber] int line = 0) => Do(TutorialStepType.BlockAllTaps, line: line)
        .Await(TutorialActionType.CustomerReachedFrontOfLine, line: line);

    /// <summary>Shows a bubble without light or arrow until the player has read it.</summary>
    /// <param name="height">Height of its centre, as a share of the screen.</param>
    /// <param name="x">Horizontal position of its centre, likewise.</param>
    public Lesson Say(
        string animation = "", float height = 0.3f, float x = 0.5f, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.WaitForAnyTap,
        Bubble(FormattableString.Invariant($"sbPosition={x},{height}"), animation), line: line);

    /// <summary>Highlights the only thing that can be tapped, with arrow and bubble, until it is tapped.</summary>
    /// <param name="above">
    /// Distance from the thing's position up to its centre; the position of furniture is its foot.
    /// </param>
    /// <param name="wide">Width of the light relative to the usual one, for wide buttons.</param>
    /// <param name="high">Height of the light relative to the usual one.</param>
    /// <param name="from">Side that the arrow comes from.</param>
    /// <param name="speakAt">
    /// Height of the bubble's centre as a share of the screen, to keep the surroundings of the target visible. 0 places
    /// the bubble a quarter of the screen above or below the target.
    /// </param>
    /// <param name="speakX">Horizontal position of its centre, likewise. Only used together with the height.</param>
    public Lesson Tap(
        string target, bool speaks = true, float above = 0, float wide = 1, float high = 1, Side from = Side.Left,
        float speakAt = 0, float speakX = 0.5f, [CallerLineNumber] int line = 0) =>
        // A tap while light and arrow are loading would leave them pointing at nothing, so the words wait for them too.
        Do(TutorialStepType.BlockAllTaps, line: line).Do(
            TutorialStepType.PlaceHighlightAtEntity,
            [
                $"entity={target}", FormattableString.Invariant($"highlightPositionOffset=0,{above / high}"),
                FormattableString.Invariant($"spotlightScale={wide},{high}"),
            ],
            line: line).Do(
            TutorialStepType.PlaceArrowAtEntity,
            [$"entity={target}", .. Arrow(above, from is Side.Top or Side.Bottom ? high : wide, from)], line: line)
        .AwaitTap(target, speaks ? Bubble(PlaceBubble(target, speakAt, speakX)) : [], line)
        .PutOut(line);

    /// <summary>
    /// Asks for a tap on a button in the row at the lower edge of the town. The light covers the button and its name, but
    /// not its neighbours, and the arrow comes from above them.
    /// </summary>
    public Lesson TapInRow(string button, [CallerLineNumber] int line = 0) =>
        Tap(button, above: -0.1f, wide: 0.72f, high: 0.72f, from: Side.Top, speakAt: 0.46f, line: line);

    /// <summary>Asks for a tap on a card, with a rectangular light around all of it. The size is in pixels.</summary>
    /// <param name="from">See <see cref="Tap"/>.</param>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    /// <param name="others">Names of cards beside it that are lit too and can be tapped instead.</param>
    public Lesson TapCard(
        string target, float width, float height, float speakAt = 0, Side from = Side.Left, string others = "",
        [CallerLineNumber] int line = 0) => Do(
            TutorialStepType.PlaceHighlightAtEntity,
            [$"entity={target}", "rectangle=true", LightAround(width, height)], line: line).Do(
            TutorialStepType.PlaceArrowAtEntity,
            [
                $"entity={target}",
                .. Arrow(above: 0, (from == Side.Top ? height * OnCard : width * Air * Air) / TutorialLights.Width, from),
            ],
            line: line)
        .AwaitTap(others == "" ? target : $"{target},{others}", Bubble(PlaceBubble(target, speakAt)), line)
        .Do(TutorialStepType.BlockAllTaps, line: line)
        .PutOut(line);

    /// <summary>
    /// Highlights the only thing that can be used, with arrow and bubble, for the next steps. <see cref="PutOut"/> ends it.
    /// </summary>
    /// <param name="above">See <see cref="Tap"/>.</param>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    public Lesson Light(
        string target, float above, float wide, float high, Side from, float speakAt, float speakX = 0.5f,
        [CallerLineNumber] int line = 0) => Do(TutorialStepType.BlockAllTaps, line: line).Do(
            TutorialStepType.PlaceHighlightAtEntity,
            [
                $"entity={target}", FormattableString.Invariant($"positionOffset=0,{above / high}"),
                FormattableString.Invariant($"spotlightScale={wide},{high}"),
            ],
            line: line).Do(
            TutorialStepType.PlaceArrowAtEntity,
            [$"entity={target}", .. Arrow(above, from is Side.Top or Side.Bottom ? high : wide, from)], line: line)
        .Allow(target, Bubble(PlaceBubble(target, speakAt, speakX)), line);

    public Lesson PutOut([CallerLineNumber] int line = 0) => Do(TutorialStepType.DestroyActiveHighlight, line: line)
        .Do(TutorialStepType.DestroyActiveArrow, line: line)
        .Do(TutorialStepType.RemoveTutorialSpeechBubble, line: line);

    /// <summary>Highlights something, with a bubble, until the player has read it.</summary>
    /// <param name="above">See <see cref="Tap"/>.</param>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    public Lesson Show(
        string target, float wide = 1, float high = 1, float above = 0, float speakAt = 0,
        [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
        [
            $"entity={target}", FormattableString.Invariant($"highlightPositionOffset=0,{above / high}"),
            FormattableString.Invariant($"spotlightScale={wide},{high}"),
            .. Bubble(PlaceBubble(target, speakAt)),
        ],
        line: line);

    /// <summary>Like <see cref="Show"/>, for a button. A tap on it presses it too.</summary>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    public Lesson ShowButton(string target, float speakAt, [CallerLineNumber] int line = 0) => Do(
            TutorialStepType.PlaceHighlightAtEntity, [$"entity={target}"], line: line).Do(
            TutorialStepType.WaitForAnyTap,
            [$"{WaitForAnyTapTutorialStepSystem.UsesParamKey}={target}", .. Bubble(PlaceBubble(target, speakAt))],
            line: line)
        .Do(TutorialStepType.DestroyActiveHighlight, line: line);

    /// <summary>
    /// Like <see cref="Show"/>, with a rectangular light around a card. Leave out its buttons, which cannot be used
    /// meanwhile.
    /// </summary>
    /// <param name="width">Width of the lit part in pixels.</param>
    /// <param name="height">Its height in pixels.</param>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    /// <param name="x">Pixels from the centre of the card to that of the lit part.</param>
    public Lesson ShowCard(
        string target, float width, float height, float speakAt, float x = 0, [CallerLineNumber] int line = 0) => Do(
            TutorialStepType.PlaceHighlightAtEntity,
            [
                $"entity={target}", "rectangle=true", LightAround(width, height),
                FormattableString.Invariant($"positionOffset={x / Artwork.PixelsPerUnit},0"),
            ],
            line: line)
        .Say(height: speakAt, line: line)
        .Do(TutorialStepType.DestroyActiveHighlight, line: line);

    /// <summary>Points at something with arrow and bubble, while everything can be tapped.</summary>
    /// <param name="above">See <see cref="Tap"/>.</param>
    /// <param name="wide">Distance of the arrow relative to the usual one.</param>
    /// <param name="from">See <see cref="Tap"/>.</param>
    /// <param name="speakAt">See <see cref="Tap"/>.</param>
    public Lesson Point(
        string target, bool speaks = true, float above = 0, float wide = 1, Side from = Side.Left, float speakAt = 0,
        [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.PlaceArrowAtEntity,
        [$"entity={target}", .. Arrow(above, wide, from), .. speaks ? Bubble(PlaceBubble(target, speakAt)) : []],
        line: line);

    /// <summary>Jumps to one of two steps.</summary>
    public Lesson IfShown(string target, string then, string otherwise, [CallerLineNumber] int line = 0) => Do(
        TutorialStepType.HasRegisteredObjectLogicBranch,
        [$"objects={target}", "needsToBeActive=true", $"onTrue={then}", $"onFalse={otherwise}"], line: line);

    /// <summary>Stops the shift, so that nothing is missed while the player reads.</summary>
    public Lesson StopShift([CallerLineNumber] int line = 0) =>
        Do(TutorialStepType.SetPauseState, ["gameContextPause=true"], line: line);

    /// <summary>Continues a stopped shift before the end of the tutorial, which continues it too.</summary>
    public Lesson ContinueShift([CallerLineNumber] int line = 0) =>
        Do(TutorialStepType.SetPauseState, ["gameContextPause=false"], line: line);

    public Lesson GoTo(string id, [CallerLineNumber] int line = 0) =>
        Do(TutorialStepType.GoToStepId, [$"stepId={id}"], line: line);

    public Lesson Finish([CallerLineNumber] int line = 0) => Do(TutorialStepType.FinishTutorial, line: line);

    public TextAsset Write()
    {
        const string skip = TutorialStepSystem.IsSkipButtonVisibleParam;
        // There is nothing to skip before the first words, or while it waits for another screen. Windows have their own
        // button.
        var hidesSkipButton = m_Steps.FindIndex(IsSeen) != 0
            && !m_Steps.Exists(static step => step.Settings.Exists(static setting => setting.Name == skip));
        var steps = new JsonObject();
        foreach (var (i, step) in m_Steps.Index())
        {
            var settings = hidesSkipButton && (i == 0 || IsSeen(step) || AwaitsScreen(step))
                ? [.. step.Settings, (skip, i > 0 && IsSeen(step) ? "true" : "false")]
                : step.Settings;
            steps[step.Id] = new JsonObject
            {
                ["StepType"] = step.Type.ToString(),
                ["StepParams"] = string.Join(' ', settings.Select(static pair => $"{pair.Name}=\"{pair.Value}\"")),
                ["JSONStepParams"] = step.Json ?? "",
            };
        }
        return new TextAsset(new JsonObject { ["TutorialSteps"] = steps }.ToJsonString());
    }

    /// <summary>Logs mistakes that the game would ignore, or wait for forever.</summary>
    /// <param name="hasText">Returns whether a text id exists.</param>
    public void Check(Func<string, bool> hasText)
    {
        // Parsed by the game's own reader, which splits combined steps.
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
                else if (setting is TutorialStepSystem.SpeechBubbleTextParam or NewItemModal.s_HowToStringKey
                    && !value.Contains('$') && !hasText(value))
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
        CheckShift();
    }

    private static string LightAround(float width, float height) => FormattableString.Invariant(
        $"spotlightScale={width * Air / TutorialLights.Width},{height * Air / TutorialLights.Width}");

    /// <summary>Parameters for an arrow whose tip touches the edge of the light, slightly above the centre.</summary>
    /// <param name="reach">Size of the light in the direction of the arrow, relative to the usual one.</param>
    private static string[] Arrow(float above, float reach, Side from)
    {
        const float radius = 0.66f, higher = 0.16f, tilt = -14;
        var (x, y, angle) = from switch
        {
            Side.Top => (0, radius, -90f),
            Side.Right => (radius, higher, 180 - tilt),
            Side.Bottom => (0, -radius, 90),
            _ => (-radius, higher, tilt),
        };
        return
        [
            FormattableString.Invariant($"arrowPositionOffset={x * reach},{above + (from is Side.Top or Side.Bottom ? y * reach : y)}"),
            FormattableString.Invariant($"arrowAngle={angle}"),
        ];
    }

    private static bool IsSeen(Step step) =>
        step.Settings.Exists(static setting => setting.Name == TutorialStepSystem.SpeechBubbleTextParam);

    private static bool AwaitsScreen(Step step) =>
        step.Settings.Contains(("actionType", $"{TutorialActionType.ChangeScene}"));

    private static string PlaceBubble(string target, float speakAt, float speakX = 0.5f) =>
        speakAt == 0 ? $"sbEntity={target}" : FormattableString.Invariant($"sbPosition={speakX},{speakAt}");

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

    /// <summary>
    /// Reports what costs the player time or patience of guests. The shift has to stop for bubbles that are only read,
    /// and its clock for those that ask for a tap.
    /// </summary>
    private void CheckShift()
    {
        var (isInShift, isStopped, isClockStopped, isPatient) = (false, false, false, false);
        foreach (var step in m_Steps)
        {
            var settings = step.Settings.ToDictionary(static pair => pair.Name, static pair => pair.Value);
            var action = TutorialActionTypeUtils.Parse(settings.GetValueOrDefault("actionType", ""));
            isInShift |= s_DuringShift.Contains(action);
            isPatient |= settings.ContainsValue(PatientGuests);
            if (s_ByWork.Contains(action) && !isPatient)
                Report(step, "guests lose patience while the player cannot pause");
            isClockStopped |= step.Type == TutorialStepType.PauseLevelTimer;
            if (settings.TryGetValue("gameContextPause", out var isPaused))
                isStopped = isPaused == "true";
            var isOnlyRead = step.Type is TutorialStepType.WaitForAnyTap
                or TutorialStepType.PlaceArrowAtElementAndWaitForAnyTap
                or TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap
                or TutorialStepType.PlaceHighlightAndArrowAtElementAndWaitForAnyTap;
            if (isInShift && settings.ContainsKey(TutorialStepSystem.SpeechBubbleTextParam)
                && !isStopped && (isOnlyRead || !isClockStopped))
                Report(step, "the shift goes on while the player reads");
        }
    }

    private int CountBubbles() => m_Steps.Count(static step =>
        step.Settings.Exists(static setting => setting.Name == TutorialStepSystem.SpeechBubbleTextParam));

    /// <summary>Shows the words in the moment from which the named objects can be tapped.</summary>
    private Lesson Allow(string targets, string[] words, int line) =>
        Do(TutorialStepType.WhitelistTaps, [$"entities={targets}", .. words], line: line);

    private Lesson AwaitTap(string targets, string[] words, int line) =>
        Allow(targets, words, line).Do(TutorialStepType.WaitForTaps, [$"entities={targets}"], line: line);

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
