/*
 * Passes the step's parameters to TutorialArrow and finishes when it calls back. The constants are
 * parameter names, and GetStepParams lists them.
 */
namespace Marrowick.Game;

/// <summary>Places an arrow and continues once it is there.</summary>
public sealed class PlaceArrowAtEntityTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PlaceArrowAtEntityTutorialStepComponent>(contexts)
{
    public const string ArrowEntityParam = "entity";
    public const string ArrowPartialNameMatchParam = "partialNameAllowed";
    public const string ArrowPositionOffsetParam = "positionOffset";
    /// <summary>
    /// A second name for an offset, separate from "positionOffset". Both are listed as parameters.
    /// </summary>
    public const string ArrowPositionOffset2Param = "arrowPositionOffset";
    public const string ArrowScaleParam = "arrowScale";
    public const string ArrowOrientationParam = "orientation";
    public const string ArrowAngleParam = "arrowAngle";
    public const string ArrowTrackingParam = "tracksEntity";
    public const string ArrowRemoveExistingParam = "removeExistingArrows";

    /// <summary>
    /// Hides the base class's static property rather than overriding it, so callers must name this
    /// class to get this list. A new parameter constant has to be added here too.
    /// </summary>
    public static new string[] GetStepParams { get; } =
    [
        ArrowEntityParam, ArrowPartialNameMatchParam, ArrowPositionOffsetParam, ArrowPositionOffset2Param,
        ArrowScaleParam, ArrowOrientationParam, ArrowAngleParam, ArrowTrackingParam, ArrowRemoveExistingParam,
    ];

    /// <summary>
    /// Missing parameters become an empty dictionary, so CreateArrow does not receive null.
    /// </summary>
    protected override void Do(TutorialEntity entity, PlaceArrowAtEntityTutorialStepComponent step) =>
        TutorialArrow.CreateArrow(step.stepParams ?? [], () => Finish(entity, step));
}
