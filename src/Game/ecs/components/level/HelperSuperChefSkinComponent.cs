/*
 * Holds the skin id for the helper's super chef look and announces changes to listeners on any
 * entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, ChangeEvent(ListenerTarget.Any, OwnSystem = true)]
public sealed class HelperSuperChefSkinComponent : Cloneable, IComponent
{
    public int superHelperChefSkinId;
}
