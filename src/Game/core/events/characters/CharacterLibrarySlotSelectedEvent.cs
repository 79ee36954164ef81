/*
 * Reports the selected slot of the character library as a scene object. The slotShouldIgnore flag
 * is only carried along; observers must act on it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CharacterLibrarySlotSelectedEvent(SceneObject selectedSlot, bool slotShouldIgnore)
    : GameEvent<CharacterLibrarySlotSelectedEvent>
{
    public readonly SceneObject selectedSlot = selectedSlot;
    public readonly bool slotShouldIgnore = slotShouldIgnore;

    public static void Post(SceneObject selectedSlot, bool slotShouldIgnore) =>
        new CharacterLibrarySlotSelectedEvent(selectedSlot, slotShouldIgnore).PostInternal(EVENT_ID);
}
