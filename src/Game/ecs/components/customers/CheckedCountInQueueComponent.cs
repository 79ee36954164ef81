using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How many check marks a target has got from taps that are still to be worked off.</summary>
public sealed class CheckedCountInQueueComponent : IComponent
{
    public int checkedCountInQueue;
}
