using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Changes the state of the <see cref="GroupSelector"/> on its object, and takes itself away. There is one at a time.
/// </summary>
public abstract class GroupTransition : Component
{
    public enum TransitionSpeed
    {
        Instant,

        /// <summary>At once, with a punch.</summary>
        Short,

        /// <summary>In a wave across the place.</summary>
        Full,

        /// <summary>The scene is left as it is.</summary>
        None,

        Fade,

        /// <summary>As the place has it.</summary>
        Default,

        /// <summary>What was there stays until the pictures of the new state have come.</summary>
        InstantOverlapped,
    }

    /// <summary>Those of another place that stands in this one are left out, but for what is on its own object.</summary>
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

    /// <summary>Goes to the end at once. Also the usual way in which it ends.</summary>
    public abstract void EndNowAndDelete();

    protected bool MayPunch
    {
        get
        {
            var selector = GetComponent<GroupSelector>();
            return selector == null || !selector.blockPunchScale;
        }
    }

    /// <summary>The next one may begin while the caller hears of this one.</summary>
    protected void DeleteThen(Action? onComplete)
    {
        IsEnabled = false;
        Destroy();
        InvokeUtils.ProtectedInvoke(onComplete);
    }
}
