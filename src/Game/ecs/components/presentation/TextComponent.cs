/*
 * Marks an entity as text; the class has no fields, so the text itself is not stored here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind]
public sealed class TextComponent : Cloneable, IComponent;
