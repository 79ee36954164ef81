namespace Marrowick.Server;

/// <summary>News: pearls have come into the player's jar.</summary>
/// <param name="VaultId">That of its run.</param>
internal sealed record VaultFilled(int VaultId, int Pearls);
