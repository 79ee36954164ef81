/*
 * Signals that the multi-collect modal of the secret menu was dismissed.
 */
namespace Marrowick.Game;

public sealed class SecretMenuMultiCollectModalDismissed : GameSignal<SecretMenuMultiCollectModalDismissed>;
