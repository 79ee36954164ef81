/*
 * Writes a sample cutscene that plays animations of three kinds on spawned objects. Two spawns
 * come first, and three branches then leave the same step: one for the figure, one for the prop
 * and one for the tester. Nodes find their objects by binding name, so a name read with Param.From
 * has to be bound by an earlier step.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class AnimationCutscene() : CutsceneSample("Animations")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var made = start.Then(Spawn(things.Figure, "figure", -1)).Then(Spawn(things.Thing, "prop", 1));
        var rung = made.Then(new SpineAnimNode
        {
            character = Param.From("figure"), animName = Param.Of("Ring"), outputEvents = ["ring"],
            sfxBindingName = "bell",
            animSfxEvent = Param.Of("event:/sfx/general_ui/coin_fly1"),
        });
        // Hangs on the event output of the ringing step, apart from the chain that follows it
        // below.
        rung.On("Anim Event").Then(new TriggerEventNode { eventNameParam = Param.From("call") });
        rung.Then(Play(SpineAnimNode.PlayMode.PlayNTimes, "Hop", count: 2))
            .Then(Play(SpineAnimNode.PlayMode.LoopForSeconds, "Rock", seconds: 0.5f))
            .Then(new SpineAnimNode
            {
                character = Param.From("figure"), playMode = SpineAnimNode.PlayMode.PlaySequence,
                animNameSeq = ["Ring", "Hop"], loopEnd = Param.Of(true), flipX = Param.Of(true),
            }).Then(Play(SpineAnimNode.PlayMode.StartLoopAndContinue, "Rock"));
        made.Then(new AnimatorNode
        {
            gameObjectParam = Param.From("prop"), animatorController = things.Clips, animName = Param.Of("Grow"),
        });
        // Keeps its object when done, because the next step plays on "tester" again; the
        // DeleteNode at the end removes it.
        made.Then(new FlashAnimNode
        {
            flashFile = things.Frames, worldPositionParam = Param.Of(2f, -1f), scaleParam = Param.Of(0.5f),
            labelSeq = ["strike"], bindingName = "tester", deleteWhenDone = false,
        }).Then(new FlashAnimControllerNode
        {
            gameObjectParam = Param.From("tester"), labelSeq = ["strike"], timeScale = 2,
        })
            .Then(new DeleteNode { gameObjectParam = Param.From("tester") });
    }

    /// <summary>
    /// Fills in both count and time, leaving at zero the one that a mode does not use.
    /// </summary>
    private static SpineAnimNode Play(
        SpineAnimNode.PlayMode mode, string clip, int count = 0, float seconds = 0) => new()
    {
        character = Param.From("figure"), animName = Param.Of(clip), playMode = mode, playCount = Param.Of(count),
        playTime = Param.Of(seconds),
    };
}
