using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The next party takes its time, because there is no room.</summary>
public sealed class DelayedByFullHouseComponent : IComponent;
