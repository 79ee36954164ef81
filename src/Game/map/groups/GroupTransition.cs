using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Animated change of the state of the <see cref="GroupSelector"/> on its object. It removes itself at the end. Only
/// one runs at a time.
/// </summary>
public abstract class GroupTransition : Component
{
    public enum TransitionSpeed
    {
        Instant,

        /// <summary>Immediate change with a punch animation.</summary>
        Short,

        /// <summary>Wave across the place.</summary>
        Full,

        /// <summary>Leaves the scene unchanged.</summary>
        None,

        Fade,

        /// <summary>Transition set on the place.</summary>
        Default,

        /// <summary>Keeps the old state until the new state's textures are loaded.</summary>
        InstantOverlapped,
    }

    /// <summary>
    /// Collects components from an object and its descendants. For nested places, only their own object is included.
    /// </summary>
    public static List<T> GetComponentsInChildrenNotDeeperThanGroupSelector<T>(SceneObject root) where T : class
    {
        var found = root.GetComponents<T>();
        if (root.GetComponent<GroupSelector>() == null)
        {
            foreach (var child in root.Children)
                found.AddRange(GetComponentsInChildrenNotDeeperThanGroupSelector<T>(child));
        }
        return found;
    }

    public abstract void SelectState(string stateName, Action? onComplete, string changeSfx);

    /// <summary>Completes the transition at once. Also called at its regular end.</summary>
    public abstract void EndNowAndDelete();

    protected bool MayPunch
    {
        get
        {
            var selector = GetComponent<GroupSelector>();
            return selector == null || !selector.blockPunchScale;
        }
    }

    /// <summary>Destroys the transition before the callback, which may start the next one.</summary>
    protected void DeleteThen(Action? onComplete)
    {
        IsEnabled = false;
        Destroy();
        InvokeUtils.ProtectedInvoke(onComplete);
    }
}
