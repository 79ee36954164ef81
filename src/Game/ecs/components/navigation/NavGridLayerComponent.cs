/*
 * Assigns a layer on a navigation grid; the default of -1 keeps an unset layer distinct from layer
 * 0.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class NavGridLayerComponent : Cloneable, IComponent
{
    public NavGrid? navGrid;
    public int layer = -1;
}
