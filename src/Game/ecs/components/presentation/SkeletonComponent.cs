/*
 * Refers to the skeleton animation of an entity, null until assigned.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SkeletonComponent : Cloneable, IComponent
{
    public SkeletonAnimation? animation;
}
