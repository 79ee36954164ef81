using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One tab of a group in which exactly one is selected.</summary>
[Unbuilt("toolkit")]
public sealed class UISingleTab : Component;
