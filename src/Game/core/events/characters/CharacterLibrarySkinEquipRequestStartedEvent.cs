/*
 * Signals that a skin equip request has started, without naming it.
 */
namespace Marrowick.Game;

public sealed class CharacterLibrarySkinEquipRequestStartedEvent
    : GameSignal<CharacterLibrarySkinEquipRequestStartedEvent>;
