/*
 * Passes the step's parameters to TutorialHighlight and finishes when it calls back. Most of the
 * constants are parameter names that GetStepParams lists for this kind of step.
 */
namespace Marrowick.Game;

/// <summary>Places a highlight and continues once it is there.</summary>
public sealed class PlaceHighlightAtEntityTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PlaceHighlightAtEntityTutorialStepComponent>(contexts)
{
    public const string HighlightEntityParam = "entity";
    public const string HighlightPartialNameMatchParam = "partialNameAllowed";
    public const string HighlightPositionOffsetParam = "positionOffset";
    /// <summary>
    /// A second name for an offset, separate from "positionOffset". Both are listed as parameters.
    /// </summary>
    public const string HighlightPositionOffset2Param = "highlightPositionOffset";
    public const string HighlightSpotlightScaleParam = "spotlightScale";
    public const string HighlightTrackingParam = "tracksEntity";
    public const string HighlightRemoveExistingParam = "removeExistingHighlights";
    /// <summary>
    /// This and the ring below are not in GetStepParams, so code that goes by that list does not
    /// see them.
    /// </summary>
    public const string HighlightSliced = "rectangle";
    public const string HighlightRing = "ring";

    /// <summary>Parameters of the highlight. Combined steps always have a round one with its ring.</summary>
    public static new string[] GetStepParams { get; } =
    [
        HighlightEntityParam, HighlightPartialNameMatchParam, HighlightPositionOffsetParam,
        HighlightPositionOffset2Param, HighlightSpotlightScaleParam, HighlightTrackingParam,
        HighlightRemoveExistingParam,
    ];

    /// <summary>
    /// Finish runs only from the callback, so the step stays open until then. Missing parameters
    /// become an empty dictionary.
    /// </summary>
    protected override void Do(TutorialEntity entity, PlaceHighlightAtEntityTutorialStepComponent step) =>
        TutorialHighlight.CreateHighlight(step.stepParams ?? [], () => Finish(entity, step));
}
