/*
 * Stores which kind of request list this is; unset, it reads as VisualRequest.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class CustomerRequestListTypeComponent : IComponent
{
    public CustomerRequestListType listType;
}
