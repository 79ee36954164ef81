/*
 * Spawns the buoy and waits up to two seconds for a tap on it.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class TapTrial() : CutsceneTrial("taps")
{
    public override void Write(GraphStep start, TrialThings things)
    {
        var tapped = start.Then(Spawn(things.Thing, "buoy")).Then(new WaitForTapNode
        {
            tapRegion = Param.From("buoy"), timeout = Param.Of(2f),
        });
        tapped.Then(new WaitForAnyTapNode
        {
            textString = Param.Of("Tap anywhere"), textPosition = Param.Of(0.6f, 0.2f), textColor = Palette.White,
        });
        // Only the "tap!" output raises the event; the wait for any tap hangs on the step itself.
        tapped.On("tap!").Then(new TriggerEventNode { eventNameParam = Param.From("call") });
    }
}
