/*
 * Writes a sample cutscene that takes the camera through its moves in a single chain, with one
 * side branch halfway through the first pan. The buoy is spawned before the pan because the follow
 * and shake steps look it up by name. The letterbox set up at the start is switched off by the
 * last step, so keep new steps between the two.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CameraCutscene() : CutsceneSample("Camera")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var moved = start.Then(new LetterboxNode()).Then(Spawn(things.Thing, "buoy")).Then(new CameraPanZoomNode
        {
            cameraParams = Param.Of(Town.ToWorld(new(900, 700)), 3), tweenType = Param.Of("Quad_EaseInOut"),
            time = Param.Of(0.5f), doHalfwayCallback = true,
        });
        // This output belongs with doHalfwayCallback, which is set on the pan above; keep both
        // together.
        moved.On("On Halfway").Then(new TriggerEventNode { eventNameParam = Param.From("call") });
        moved.Then(new CameraFollowNode { gameObjectParam = Param.From("buoy"), zoom = Param.Of(3f), time = Param.Of(0.4f) })
            .Then(new CameraShakeNode
            {
                customParam = Param.Of(true), magnitude = Param.Of(0.3f), roughness = Param.Of(6f),
                fadeInTime = Param.Of(0.1f), sustainTime = Param.Of(0.2f), fadeOutTime = Param.Of(0.2f),
                objectOnCameraParam = Param.From("buoy"),
            })
            .Then(new SpawnCameraNode { prefab = Param.Of(things.Camera), bindingName = "other_camera", hide = true })
            .Then(new CameraToVenueNode { venueId = Param.Of(1) })
            .Then(new CameraToEventNode { eventId = Param.Of(0) })
            .Then(new LetterboxNode { letterboxOnOff = LetterboxNode.LetterboxOnOff.OFF });
    }
}
