/*
 * Marks an entity that displays a quantity; the component itself stores none.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class QuantityDisplayComponent : Cloneable, IComponent;
