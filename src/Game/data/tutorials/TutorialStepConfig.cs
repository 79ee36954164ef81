/*
 * Holds one tutorial step with its order, type, parameters and performance measurements. The
 * parsing constructor turns the raw parameter text into a dictionary, passes everything to the
 * public constructor, and then adds the placements. Parameters come in two independent forms,
 * name="value" pairs and a JSON object, and a step may have either or both. Only the JSON form can
 * be replaced later, through BuildJsonStepParams.
 */
using System.Text.RegularExpressions;

namespace Marrowick.Game;

/// <summary>Step of a tutorial, as defined in its step file.</summary>
public sealed partial class TutorialStepConfig : ObjectWithStringId
{
    public const string SortOrderParam = "SortOrder";
    public const string StepTypeParam = "StepType";
    public const string StepParamsParam = "StepParams";
    public const string JSONStepParamsParam = "JSONStepParams";
    public const string PerformanceAnalyticsPlacementStart = "PerformanceAnalyticsPlacementStart";
    public const string PerformanceAnalyticsPlacementStop = "PerformanceAnalyticsPlacementStop";

    /// <summary>
    /// Takes the step id separately, because it is not read from the step's own record.
    /// </summary>
    public static readonly Func<DictParser, string, TutorialStepConfig> Parse =
        (parser, stepId) => new TutorialStepConfig(parser, stepId);

    public readonly string stepId;
    public readonly int sortOrder;
    public readonly TutorialStepType stepType;
    /// <summary>
    /// Filled by the parsing constructor; empty for a step built through the public one.
    /// </summary>
    public readonly List<TutorialStepPerformancePlacement> performancePlacements = [];

    public TutorialStepConfig(
        string stepId, int sortOrder, TutorialStepType stepType,
        Dictionary<string, string>? stepParams, string? jsonStepParamStr) : base(stepId)
    {
        this.stepId = stepId;
        this.sortOrder = sortOrder;
        this.stepType = stepType;
        this.stepParams = stepParams;
        BuildJsonStepParams(jsonStepParamStr);
    }

    private TutorialStepConfig(DictParser parser, string stepId)
        : this(
            stepId,
            parser.GetOptInt(SortOrderParam, 0),
            parser.GetEnum(StepTypeParam, TutorialStepTypeUtils.Parse),
            ReadStepParams(parser.GetOptString(StepParamsParam, "")),
            parser.GetOptString(JSONStepParamsParam, ""))
    {
        // Stop is added before start, so a step with both lists the end of one measurement ahead
        // of the beginning of the next.
        AddPlacement(parser.GetOptString(PerformanceAnalyticsPlacementStop, ""), false);
        AddPlacement(parser.GetOptString(PerformanceAnalyticsPlacementStart, ""), true);
    }

    /// <summary>
    /// Null when there was no parameter text, but an empty dictionary when the text held no usable
    /// pair.
    /// </summary>
    public Dictionary<string, string>? stepParams { get; }

    public string? JSONStepParamStr { get; private set; }

    /// <summary>Parsed parameters if they are a JSON object, otherwise null.</summary>
    public Dictionary<string, object?>? JSONStepParams { get; private set; }

    /// <summary>
    /// A shallow copy: the parameter dictionaries and the placement list are shared, while a later
    /// BuildJsonStepParams on one object does not affect the other.
    /// </summary>
    public TutorialStepConfig Clone() => (TutorialStepConfig)MemberwiseClone();

    /// <summary>Parses name="value" pairs. Ignores white space in names; values cannot contain quotes.</summary>
    public static void ExtractStepParams(string rawStepParamConfigStr, Dictionary<string, string> stepParamsOut)
    {
        // Each match starts where the previous one ended. For a="1" b="2", the first gives a and
        // 1; the second captures " b", which becomes b, and 2. The loop ends at the first text
        // that does not fit.
        foreach (Match pair in StepParam().Matches(rawStepParamConfigStr))
        {
            var name = pair.Groups[1].Value.Replace(" ", "").Replace("\n", "");
            var value = pair.Groups[2].Value;
            // A pair with an empty side is skipped, so a="" adds no entry. A repeated name
            // overwrites the earlier value, and entries already in the dictionary stay.
            if (name != "" && value != "")
                stepParamsOut[name] = value;
        }
    }

    public void BuildJsonStepParams(string? jsonStepParamStr)
    {
        // Null or empty text keeps the previous parameters; it does not clear them.
        if (string.IsNullOrEmpty(jsonStepParamStr))
            return;
        JSONStepParamStr = jsonStepParamStr;
        JSONStepParams = Json.ParseObject(jsonStepParamStr);
    }

    private static Dictionary<string, string>? ReadStepParams(string text)
    {
        if (text == "")
            return null;
        var stepParams = new Dictionary<string, string>();
        ExtractStepParams(text, stepParams);
        return stepParams;
    }

    /// <summary>
    /// An empty name means the record has no such measurement, so nothing is added.
    /// </summary>
    private void AddPlacement(string sampleName, bool starter)
    {
        if (sampleName != "")
            performancePlacements.Add(new TutorialStepPerformancePlacement(sampleName, starter));
    }

    // The value is the text between the next two quotes, even if they belong to a later name.
    [GeneratedRegex(@"\G([^=]+)=[^""]*""([^""]*)""")]
    private static partial Regex StepParam();
}
