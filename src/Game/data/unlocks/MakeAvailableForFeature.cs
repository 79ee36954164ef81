using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows its object once a feature is open to the player, or hides it then.</summary>
public sealed class MakeAvailableForFeature : Component
{
    /// <summary>With none, the object stays as the scene has it.</summary>
    public FeatureUnlockType featureUnlockType;

    public bool invertLogic;
}
