/*
 * Runs a single map group node on "diner_terrace", leaving the target state unset.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ChoiceCutscene() : CutsceneSample("Choose a look")
{
    public override void Write(GraphStep start, SampleThings things) =>
        start.Then(new MapGroupStateNode { mapGroupParam = Param.Of("diner_terrace") });
}
