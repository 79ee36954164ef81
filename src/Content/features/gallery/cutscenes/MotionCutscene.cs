/*
 * Spawns the buoy as "prop" and hangs two chains on that one step: a tween followed by a punch of
 * the scale, and star particles that are started and then stopped after 0.6 seconds. Both chains
 * reach the object through the binding "prop".
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class MotionCutscene() : CutsceneSample("Movement")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var made = start.Then(Spawn(things.Thing, "prop"));
        made.Then(new TweenTransformNode
        {
            transformObjectParam = Param.From("prop"), isLocalPositionParam = Param.Of(false),
            targetPositionParam = Param.Of(2f, 1f), targetZRotParam = Param.Of(350f),
            targetScaleParam = Param.Of(1.5f, 1.5f),
            tweenTimeParam = Param.Of(0.8f), tweenType = ValueTween.Type.Back_EaseOut,
        }).Then(new PunchScaleNode { gameObjectParam = Param.From("prop"), punchStrengthParam = Param.Of(1f, 2f) });
        made.Then(Control(ParticleSystemControllerNode.ControlAction.Start)).Wait(0.6f)
            .Then(Control(ParticleSystemControllerNode.ControlAction.Stop));
    }

    /// <summary>
    /// The emitter sits on the child "Stars", not on the buoy itself, hence includeChildren.
    /// </summary>
    private static ParticleSystemControllerNode Control(ParticleSystemControllerNode.ControlAction action) => new()
    {
        gameObjectParam = Param.From("prop"), controlAction = action, includeChildren = true,
    };
}
