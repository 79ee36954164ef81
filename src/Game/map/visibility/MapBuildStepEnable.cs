using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks objects that exist only while the town is being built.</summary>
public sealed class MapBuildStepEnable : Component;
