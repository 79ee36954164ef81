/*
 * Holds one member of a party, found by CharacterId in Party.Has.
 */
namespace Marrowick.Server;

internal sealed record Guest(int CharacterId, int TipPercent, int MaxHeartsDropped);
