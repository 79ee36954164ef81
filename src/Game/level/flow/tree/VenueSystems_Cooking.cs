using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A venue in which the heroine cooks. The town has none, so nothing runs here.</summary>
public sealed class VenueSystems_Cooking : ActivatableFeature;
