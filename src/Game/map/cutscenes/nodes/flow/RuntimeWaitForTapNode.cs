namespace Marrowick.Game;

public sealed class RuntimeWaitForTapNode(BaseNode node) : RuntimeBaseNode(node);
