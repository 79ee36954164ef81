using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PathFollowCompleteComponent : IComponent
{
    /// <summary>Receives the id of the entity that has arrived.</summary>
    public Action<int>? onCompleteCallback;
}
