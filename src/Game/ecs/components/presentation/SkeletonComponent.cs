using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SkeletonComponent : Cloneable, IComponent
{
    public SkeletonAnimation? animation;
}
