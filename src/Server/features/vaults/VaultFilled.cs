namespace Marrowick.Server;

/// <summary>Sent to listeners when pearls were added to the player's vault.</summary>
/// <param name="VaultId">Id of the vault's current run.</param>
internal sealed record VaultFilled(int VaultId, int Pearls);
