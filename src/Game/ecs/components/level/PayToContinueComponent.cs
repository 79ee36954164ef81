/*
 * Holds the stage of a paid continuation; an unset state already reads as Started.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PayToContinueComponent : Cloneable, IComponent
{
    public PayToContinueState state;
}
