namespace Marrowick.Engine;

public abstract partial class Component
{
    public T? GetComponent<T>() where T : class => CanUse() ? SceneObject.GetComponent<T>() : null;

    /// <summary>
    /// Starts a coroutine: a method that yields its waits. Its first part runs before this call returns.
    /// </summary>
    /// <remarks>
    /// It stops when the object becomes inactive or is destroyed, but not when only this component is disabled.
    /// </remarks>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (CanUse())
            SceneObject.Host.Routines.Start(routine);
        else
            routine.Stop();
        return routine;
    }

    public void StopRoutines()
    {
        if (CanUse())
            SceneObject.Host.Routines.StopAllOf(this);
    }

    /// <summary>
    /// Calls a method of this component by name after scaled seconds, even while the object is inactive.
    /// </summary>
    public void CallLater(string method, float seconds)
    {
        if (CanUse())
            SceneObject.Host.DelayedCalls.Add(this, method, seconds);
    }

    /// <summary>Cancels the delayed calls of one method, or all of them.</summary>
    public void CancelCalls(string? method = null)
    {
        if (CanUse())
            SceneObject.Host.DelayedCalls.Cancel(this, method);
    }

    /// <summary>Destroys only this component, at the end of the frame. Searches no longer find it.</summary>
    public void Destroy()
    {
        if (!CanDestroy())
            return;
        if (SceneObject.Stage == ObjectStage.Live)
            SceneObject.Host.Destroys.Add(this);
        else
            DestroyNow();
    }

    /// <summary>Destroys only this component, before the call returns.</summary>
    public void DestroyNow()
    {
        if (!CanDestroy())
            return;
        SwitchOff();
        if (SceneObject.Stage == ObjectStage.Live)
            SceneObject.Host.Routines.StopAllOf(this);
        RunDestroyed();
        MarkGone();
        SceneObject.Forget(this);
    }

    private bool CanDestroy()
    {
        if (IsGone || m_DestroyedRan || !CanChange())
            return false;
        if (!ReferenceEquals(this, Transform))
            return true;
        Log.Error($"{this} cannot be destroyed alone.");
        return false;
    }
}
