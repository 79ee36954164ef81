namespace Marrowick.Game;

/// <param name="update">Null when it has failed.</param>
public delegate void StartVaultRequestDelegate(bool succeeded, VaultEventProgressUpdate? update);
