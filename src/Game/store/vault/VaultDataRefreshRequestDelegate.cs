/*
 * Carries the outcome of a vault refresh and the vaults received.
 */
namespace Marrowick.Game;

public delegate void VaultDataRefreshRequestDelegate(bool succeeded, VaultEventProgressUpdate[] updates);
