/*
 * Signals that a skin equip request has finished, without its outcome.
 */
namespace Marrowick.Game;

public sealed class CharacterLibrarySkinEquipRequestFinishedEvent
    : GameSignal<CharacterLibrarySkinEquipRequestFinishedEvent>;
