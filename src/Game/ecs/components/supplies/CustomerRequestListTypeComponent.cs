using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CustomerRequestListTypeComponent : IComponent
{
    public CustomerRequestListType listType;
}
