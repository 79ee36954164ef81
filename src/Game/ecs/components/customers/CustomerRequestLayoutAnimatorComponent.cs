using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves an order bubble.</summary>
public sealed class CustomerRequestLayoutAnimatorComponent : Cloneable, IComponent
{
    public Animator? animator;

    /// <summary>The picture of an ordered dish goes below each; these are objects, not child entities.</summary>
    public SceneObject[] requestSpriteParents = [];

    public AnimatorTriggerState<CustomerState, int>[] triggerStateHashes = [];
    public int stateIndex;
    public int currentStateHash;
}
