/*
 * Tags an entity as a frenzy boost by presence alone.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind]
public sealed class FrenzyBoostComponent : Cloneable, IComponent;
