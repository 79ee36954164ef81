using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Requests the start of a boost.</summary>
public sealed class ActivateBoostComponent : IComponent
{
    public Boost? boost;
    public string notificationPrefab = "";
}
