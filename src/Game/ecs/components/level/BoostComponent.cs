/*
 * Tags an entity as a boost; without fields, its presence is the whole information.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind]
public sealed class BoostComponent : Cloneable, IComponent;
