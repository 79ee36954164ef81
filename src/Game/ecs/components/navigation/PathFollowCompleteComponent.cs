using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PathFollowCompleteComponent : IComponent
{
    /// <summary>Is told the id of the one who has arrived.</summary>
    public Action<int>? onCompleteCallback;
}
