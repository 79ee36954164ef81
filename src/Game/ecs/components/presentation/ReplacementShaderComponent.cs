using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Draws parts of the venue in another way for a while.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class ReplacementShaderComponent : IComponent
{
    public bool beginningElseEnding;
    public Transform[] includedRoots = [];
    public Transform[] excludedRoots = [];
    public bool includingAllRoots;
}
