/*
 * Spawns the buoy and waits up to two seconds for a tap on it.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class TapCutscene() : CutsceneSample("Taps")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var tapped = start.Then(Spawn(things.Thing, "prop")).Then(new WaitForTapNode
        {
            tapRegion = Param.From("prop"), timeout = Param.Of(2f),
        });
        tapped.Then(new WaitForAnyTapNode
        {
            textString = Param.Of("Tap anywhere"), textPosition = Param.Of(0.6f, 0.2f), textColor = Palette.White,
        });
        // Only the "tap!" output raises the event; the wait for any tap hangs on the step itself.
        tapped.On("tap!").Then(new TriggerEventNode { eventNameParam = Param.From("call") });
    }
}
