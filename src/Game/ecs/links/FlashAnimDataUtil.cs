/*
 * Looks up the root object of the first matching entry; a null list or no match gives null.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static class FlashAnimDataUtil
{
    public static SceneObject? GetAnimationObjectByName(
        IEnumerable<FlashAnimationObject>? animationList, string nameRef) =>
        animationList?.FirstOrDefault(animation => animation.nameRef == nameRef)?.rootObject;
}
