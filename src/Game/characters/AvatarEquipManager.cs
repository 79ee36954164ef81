using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses the heroine. She has no outfits yet, so nothing can be put on.</summary>
public sealed class AvatarEquipManager : ASingleton<AvatarEquipManager>
{
    /// <summary>Whom later operations dress.</summary>
    public SceneObject? Target { get; private set; }

    public void SetTarget(SceneObject avatarObject) => Target = avatarObject;

    /// <summary>False when something that the outfit needs is missing.</summary>
    public bool TryEquipSavedOutfit(Action? callback = null) => false;

    /// <summary>Finishes what was put on.</summary>
    public void Optimize() { }
}
