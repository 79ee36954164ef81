/*
 * Pans and zooms the main camera to the place and scale in the step's parameters. The step
 * finishes when the movement ends, or at once if "waitUntilFinished" is false. Without a camera
 * that has a MapInput, nothing moves and the step does not finish.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the town's camera.</summary>
public sealed class MoveMapCameraTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<MoveMapCameraTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, MoveMapCameraTutorialStepComponent step)
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        if (camera.GetComponent<MapInput>() == null)
        {
            DebugUtils.LogError(
                "MoveMapCameraTutorialStepSystem::DoTutorialStep() - Failed to perform step, no valid MapInput "
                + "reference!");
            return;
        }
        var waits = StepParams.Flag(step.stepParams, "waitUntilFinished") ?? true;
        // A larger scale brings the camera closer: a half height of 6 and a scale of 2 give 3. The
        // default of 1 keeps the current zoom.
        MapCameraManager.Instance.CameraPanZoomTo(
            ReadPlace(StepParams.Text(step.stepParams, "panPosition")),
            camera.HalfHeight / StepParams.Number(step.stepParams, "panScale", 1),
            moveTimeOverride: StepParams.Number(step.stepParams, "panTime", 0),
            onComplete: _ =>
            {
                // Exactly one of the two Finish calls runs, depending on the flag.
                if (waits)
                    Finish(entity, step);
            });
        if (!waits)
            Finish(entity, step);
    }

    /// <summary>
    /// Expects three numbers, such as "1.5,0,-3". Any other count, or no text, gives the origin.
    /// </summary>
    private static Vector3 ReadPlace(string? text) =>
        (text ?? "").Split(',') is [var x, var y, var z]
            ? new Vector3(ToNumber(x), ToNumber(y), ToNumber(z))
            : Vector3.Zero;

    private static float ToNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
