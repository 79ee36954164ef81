/*
 * References the high score popup's prefab and the object meant as its parent; both are null until
 * assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class HighscorePopupComponent : Cloneable, IComponent
{
    public SceneObject? highscorePopupParent;
    public SceneObject? highscorePopupPrefab;
}
