/*
 * Shows each way of putting words on the screen, one after another: speech bubbles, dropping
 * letters, a message box and a conversation. Most texts are given by key, such as "town:odette:1",
 * but "Ahoy!" is written out.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class WordsCutscene() : CutsceneSample("Words")
{
    private const string Odette = "odette";

    public override void Write(GraphStep start, SampleThings things)
    {
        // Odette has to be found first, as the bubbles refer to her by binding. The letters are
        // bound as "title", so that the last node can delete them before the message box opens.
        var said = start.Then(new CharacterInitNode { charactersToFind = [things.Person(Odette)] })
            .Then(new CharacterSpeechBubbleNode
            {
                character = Param.From(Odette), locId = Param.Of("town:odette:1"), lifetime = Param.Of(0.6f),
            })
            .Then(new CharacterSpeechBubbleRandNode
            {
                character = Param.From(Odette), locIds = ["town:odette:2", "town:odette:3"], lifetime = 0.6f,
            })
            .Then(new GenericSpeechBubbleNode { locId = Param.Of("Ahoy!"), lifetime = Param.Of(0.6f) })
            .Then(new TextDropNode
            {
                prefab = Param.Of(things.Letters), bindingName = "title", textLocId = "LOC_ID_PIMSY_NAME",
            })
            .Then(new DeleteNode { gameObjectParam = Param.From("title") });
        // The conversation ends with a wipe that fills the screen, so a wipe set to OFF has to
        // follow.
        said.Then(new MessageModalNode
        {
            titleLocId = "LOC_ID_PIMSY_NAME", messageLocId = "talk:statue:3", buttonTextLocId = "ConversationUI:Next",
        }).Then(new ConversationUINode
        {
            conversationNameParam = Param.Of("statue"), introWipe = ConversationUINode.IntroWipe.Clear_Radial360_CW,
            outroWipe = ConversationUINode.OutroWipe.Fill_Radial360_CW, pauseAudioPlayers = true,
        }).Then(new WipeNode { wipeOnOff = WipeNode.WipeOnOff.OFF });
    }
}
