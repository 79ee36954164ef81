/*
 * Turns one configured step of a combined type into the list of simple steps it stands for. The
 * config loader asks GetIsStepAComboStep first and then lets the expansion append to its list. One
 * catalog gives the sub-steps in the order they run, and a second table picks which of the
 * combined step's parameters each receives. FindStep relies on the ids built here to resolve a
 * jump to the combined step's own id.
 */
namespace Marrowick.Game;

/// <summary>Expands combined steps, which stand for several steps that often occur together.</summary>
public sealed class TutorialConfigComboStepGenerator
{
    /// <summary>
    /// Joins the combined step's id and the index of the sub-step. FindStep searches for the id
    /// with this text, so "tap1" matches "tap1_combo_step_0" but not "tap10_combo_step_0".
    /// </summary>
    private const string SubStep = "_combo_step_";

    /// <summary>
    /// The position in each array becomes the number in the sub-step's id, so moving an entry
    /// changes the ids.
    /// </summary>
    private static readonly Dictionary<TutorialStepType, TutorialStepType[]> s_ComboStepCatalog = new()
    {
        [TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap] =
        [
            TutorialStepType.PlaceHighlightAtEntity, TutorialStepType.WaitForTime, TutorialStepType.WaitForAnyTap,
            TutorialStepType.DestroyActiveHighlight,
        ],
        [TutorialStepType.PlaceArrowAtElementAndWaitForAnyTap] =
        [
            TutorialStepType.PlaceArrowAtEntity, TutorialStepType.WaitForTime, TutorialStepType.WaitForAnyTap,
            TutorialStepType.DestroyActiveArrow,
        ],
        [TutorialStepType.PlaceHighlightAndArrowAndWaitForElementTap] =
        [
            TutorialStepType.PlaceHighlightAtEntity, TutorialStepType.PlaceArrowAtEntity,
            TutorialStepType.BlockAllTaps, TutorialStepType.WaitForTime, TutorialStepType.WhitelistTaps,
            TutorialStepType.WaitForTaps, TutorialStepType.DestroyActiveHighlight, TutorialStepType.DestroyActiveArrow,
        ],
        [TutorialStepType.PlaceHighlightAndArrowAtElementAndWaitForAnyTap] =
        [
            TutorialStepType.PlaceHighlightAtEntity, TutorialStepType.PlaceArrowAtEntity, TutorialStepType.WaitForTime,
            TutorialStepType.WaitForAnyTap, TutorialStepType.DestroyActiveHighlight,
            TutorialStepType.DestroyActiveArrow,
        ],
        [TutorialStepType.PlaceArrowAtElementAndWaitForElementTap] =
        [
            TutorialStepType.PlaceArrowAtEntity, TutorialStepType.WaitForTime, TutorialStepType.WhitelistTaps,
            TutorialStepType.WaitForTaps, TutorialStepType.BlockAllTaps, TutorialStepType.DestroyActiveArrow,
        ],
        [TutorialStepType.PlaceHighlightAtElementAndWaitForElementTap] =
        [
            TutorialStepType.PlaceHighlightAtEntity, TutorialStepType.BlockAllTaps, TutorialStepType.WaitForTime,
            TutorialStepType.WhitelistTaps, TutorialStepType.WaitForTaps, TutorialStepType.DestroyActiveHighlight,
        ],
    };

    /// <summary>Parameters that each sub-step takes from the combined step. Unlisted sub-steps take none.</summary>
    private static readonly Dictionary<TutorialStepType, string[]> s_SubStepParams = new()
    {
        [TutorialStepType.PlaceHighlightAtEntity] =
        [
            "entity", "partialNameAllowed", "positionOffset", "highlightPositionOffset", "spotlightScale",
            "tracksEntity", "removeExistingHighlights",
        ],
        [TutorialStepType.PlaceArrowAtEntity] =
        [
            "entity", "partialNameAllowed", "positionOffset", "arrowPositionOffset", "arrowScale", "orientation",
            "arrowAngle", "tracksEntity", "removeExistingArrows",
        ],
        [TutorialStepType.WaitForTime] = ["waitTime"],
        [TutorialStepType.WaitForTaps] = ["entities"],
        [TutorialStepType.WhitelistTaps] = ["entities"],
    };

    /// <summary>Finds the target of a jump. For a combined step, it is the first of its sub-steps.</summary>
    /// <returns>−1 when there is no such step.</returns>
    public static int FindStep(TutorialStepConfig[] steps, string stepId) => Array.FindIndex(
        steps, step => step.stepId == stepId || step.stepId.StartsWith(stepId + SubStep, StringComparison.Ordinal));

    public bool GetIsStepAComboStep(DictParser parser) => s_ComboStepCatalog.ContainsKey(ReadType(parser));

    /// <summary>Adds the sub-steps of a combined step.</summary>
    public void ExtrapolateConfigStepsFromComboStepConfig(
        DictParser parser, string stepId, List<TutorialStepConfig>? configStepListOut)
    {
        // Leaves the list unchanged when it is null or the type is not a combined one.
        if (configStepListOut is null || !s_ComboStepCatalog.TryGetValue(ReadType(parser), out var types))
            return;
        var given = new Dictionary<string, string>();
        TutorialStepConfig.ExtractStepParams(parser.GetString(TutorialStepConfig.StepParamsParam), given);
        // All sub-steps get this same sort order and the same JSON; only their place in the list
        // and their index tell their order.
        var order = parser.GetOptInt(TutorialStepConfig.SortOrderParam, 0);
        var json = parser.GetOptString(TutorialStepConfig.JSONStepParamsParam, "");
        foreach (var (i, type) in types.Index())
        {
            // Null means that the type has no parameters of its own, which the condition below
            // treats differently from a list with no matches.
            var names = s_SubStepParams.GetValueOrDefault(type);
            // Builds a new dictionary for each sub-step. The first one also takes the general step
            // parameters, so that they are not repeated on the others.
            var taken = given
                .Where(entry => names?.Contains(entry.Key) == true
                    || i == 0 && TutorialStepSystem.GetStepParams.Contains(entry.Key))
                .ToDictionary();
            // Drops a sub-step that could take parameters but was given none. For
            // PlaceArrowAtElementAndWaitForAnyTap without "waitTime", WaitForTime at index 1 is
            // left out and the ids end in 0, 2 and 3. WaitForAnyTap and DestroyActiveArrow are
            // unlisted, so they stay even when empty.
            if (taken.Count > 0 || names is null)
                configStepListOut.Add(new TutorialStepConfig($"{stepId}{SubStep}{i}", order, type, taken, json));
        }
    }

    private static TutorialStepType ReadType(DictParser parser) =>
        TutorialStepTypeUtils.Parse(parser.GetOptString(TutorialStepConfig.StepTypeParam, ""));
}
