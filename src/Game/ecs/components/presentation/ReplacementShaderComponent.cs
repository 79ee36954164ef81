using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Temporarily draws parts of the venue with another shader.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class ReplacementShaderComponent : IComponent
{
    public bool beginningElseEnding;
    public Transform[] includedRoots = [];
    public Transform[] excludedRoots = [];
    public bool includingAllRoots;
}
