namespace Marrowick.Server;

/// <summary>News: pearls were added to the player's vault.</summary>
/// <param name="VaultId">Id of its run.</param>
internal sealed record VaultFilled(int VaultId, int Pearls);
