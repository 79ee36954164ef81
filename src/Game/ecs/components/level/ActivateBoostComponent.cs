using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A boost that is to begin.</summary>
public sealed class ActivateBoostComponent : IComponent
{
    public Boost? boost;
    public string notificationPrefab = "";
}
