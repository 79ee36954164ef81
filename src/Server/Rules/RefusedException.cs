namespace Marrowick.Server;

/// <summary>This is not allowed. The game asks for no such thing, so its player never reads the reason.</summary>
internal sealed class RefusedException(string reason) : Exception(reason);
