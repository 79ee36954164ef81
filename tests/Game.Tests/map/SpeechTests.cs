/*
 * Checks that a character who is destroyed while speaking no longer blocks the speech of another.
 * The test drives DoUpdate by hand and watches the callback of the second speaker.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SpeechTests : GameTest
{
    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_sentence_keeps_nobody_waiting()
    {
        var (first, second) = (MakePerson(), MakePerson());
        var isSaid = false;
        first.QueueSpeechBubble("one", 60);
        first.DoUpdate(0.1f);
        second.QueueSpeechBubble("two", 1, () => isSaid = true);
        Listen();
        Assert.False(isSaid);

        first.SceneObject.Destroy();
        Step();
        Listen();
        Assert.True(isSaid);
        // Keeps the reference until here, so the wait ends through the destruction and not through
        // garbage collection.
        GC.KeepAlive(first);

        void Listen()
        {
            second.DoUpdate(0.1f);
            second.DoUpdate(0.1f);
        }
    }

    private static MapCharacter MakePerson()
    {
        var made = SceneObject.Create("Person");
        made.AddComponent<MapCutsceneController>();
        return made.AddComponent<MapCharacter>();
    }
}
