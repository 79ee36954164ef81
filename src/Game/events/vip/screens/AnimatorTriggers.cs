/*
 * Fires one animator trigger after resetting the others, so that a leftover trigger cannot start
 * its transition later; a null animator is ignored.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

internal static class AnimatorTriggers
{
    /// <summary>Resets triggers that were not consumed.</summary>
    public static void SetOnly(Animator? animator, string trigger)
    {
        if (animator == null)
            return;
        foreach (var parameter in animator.Parameters)
        {
            if (parameter.IsTrigger)
                animator.ResetTrigger(parameter.Name);
        }
        animator.SetTrigger(trigger);
    }
}
