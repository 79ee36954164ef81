using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks what is there only while the town is put together.</summary>
public sealed class MapBuildStepEnable : Component;
