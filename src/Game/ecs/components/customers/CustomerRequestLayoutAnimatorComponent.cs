using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Animates an order bubble.</summary>
public sealed class CustomerRequestLayoutAnimatorComponent : Cloneable, IComponent
{
    public Animator? animator;

    /// <summary>Parents of the pictures of ordered dishes. These are scene objects, not child entities.</summary>
    public SceneObject[] requestSpriteParents = [];

    public AnimatorTriggerState<CustomerState, int>[] triggerStateHashes = [];
    public int stateIndex;
    public int currentStateHash;
}
