/*
 * Holds the text of a banner and the paths of its prefab and sprite.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Banner inside a level.</summary>
public sealed class InGameNotificationComponent : Cloneable, IComponent
{
    public string message = "";
    public AssetPath prefabPath;
    public AssetPath spritePath;
}
