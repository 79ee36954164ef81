/*
 * Signals receipt of the pack-and-save starter bonus; it carries no amount or item.
 */
namespace Marrowick.Game;

public sealed class PackAndSaveStarterBonusReceivedEvent : GameSignal<PackAndSaveStarterBonusReceivedEvent>;
