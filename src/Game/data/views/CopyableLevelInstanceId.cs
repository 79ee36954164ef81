using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the id of the current shift in a field from which it can be copied.</summary>
public sealed class CopyableLevelInstanceId : Component;
