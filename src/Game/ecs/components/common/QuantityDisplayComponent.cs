using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class QuantityDisplayComponent : Cloneable, IComponent;
