namespace Marrowick.Game;

/// <param name="update">Null after a failure.</param>
public delegate void StartVaultRequestDelegate(bool succeeded, VaultEventProgressUpdate? update);
