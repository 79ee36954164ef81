/*
 * Stores visibility as a flag, so presence alone does not mean visible; a new one is false.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class VisibleComponent : Cloneable, IComponent
{
    public bool isVisible;
}
