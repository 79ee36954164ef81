/*
 * Finds two people, hides the others, and then gives each person a chain of their own that starts
 * from the same step. Odette's chain covers skin, layer, facing and a looked-up animation, and
 * Milo's covers the play modes. Nodes refer to a person by the binding name, which is the same
 * text that picks the template.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PeopleCutscene() : CutsceneSample("People")
{
    private const string Odette = "odette", Milo = "milo";

    public override void Write(GraphStep start, SampleThings things)
    {
        // Entries of positionInfo follow the order of charactersToFind: Odette warps to (-1, -1),
        // while Milo's entry sets only the warp and his facing.
        var cast = start.Then(new CharacterInitNode
        {
            charactersToFind = [things.Person(Odette), things.Person(Milo)], hideOthers = true,
            positionInfo = [new() { warpToPos = true, worldPos = new(-1, -1) }, new() { warpToPos = true, facingLeft = true }],
        });
        var odette = Param.From(Odette);
        // The lookup of "Wave" has to come before the animation, because it binds "greeting", from
        // which the animation takes its name.
        cast.Then(new CharacterSetSkinNode { gameObjectParam = odette })
            .Then(new CharacterSetInterruptibleNode
            {
                gameObjectParam = odette, setInterruptible = CharacterSetInterruptibleNode.SetTo.Not_Interruptible,
            })
            .Then(new CharacterLayerSwitchNode { gameObjectParam = odette, rootLayer = 2 })
            .Then(new CharacterFaceDirectionNode { character = odette, faceLeft = Param.Of(true) })
            .Then(new CharacterAnimNameLookupNode
            {
                character = odette, lookupName = Param.Of("Wave"), bindingName = "greeting",
            })
            .Then(new CharacterAnimNode
            {
                character = odette, animName = Param.From("greeting"), playFacing = CharacterAnimNode.Facing.Right,
                animSfxEvent = Param.Of("event:/sfx/general_ui/coin_fly1"), sfxBindingName = "bell",
            })
            .Then(new CharacterResetNode { gameObjectParam = odette });
        var milo = Param.From(Milo);
        // A sequence takes its names from animNameSeq instead of animName, so that node is written
        // out and does not use Play.
        cast.Then(Play(CharacterAnimNode.PlayMode.PlayNTimes, "Shrug", count: 2))
            .Then(Play(CharacterAnimNode.PlayMode.LoopForSeconds, "Laugh", seconds: 0.5f))
            .Then(new CharacterAnimNode
            {
                character = milo, playMode = CharacterAnimNode.PlayMode.PlaySequence, animNameSeq = ["Gasp", "Wave"],
            })
            .Then(Play(CharacterAnimNode.PlayMode.StartLoopAndContinue, "Dance"))
            .Then(new CharacterResetInstancedSpawnerNode { instancedMapCharacterSpawner = Param.From("stage") })
            .Then(new CharacterUpdateSpawnersNode { charasterName = Param.Of("victor") });

        // Modes read different limits, so a caller gives just the one that matters: "Shrug" passes
        // count 2 and leaves the seconds at 0, "Laugh" passes 0.5 seconds and leaves the count at
        // 0.
        CharacterAnimNode Play(CharacterAnimNode.PlayMode mode, string movement, int count = 0, float seconds = 0) => new()
        {
            character = milo, animName = Param.Of(movement), playMode = mode, playCount = Param.Of(count),
            playTime = Param.Of(seconds),
        };
    }
}
