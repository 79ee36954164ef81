using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One thing that can be upgraded, or a package, on the shelf of a venue's store.</summary>
[Unbuilt("upgrades")]
public abstract class AVenueStoreUpgradeCell : Component;
