/*
 * A mutable component for entities, used to show that copies are separate.
 */
using Marrowick.Entities;

namespace Marrowick.Engine.Tests;

internal sealed class Price : IComponent
{
    public int Coins;
}
