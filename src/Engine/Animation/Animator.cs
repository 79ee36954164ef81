namespace Marrowick.Engine;

/// <summary>
/// Plays the clips of its data's states on its object and the descendants. Runs in the animation stage of a frame.
/// Starts from the beginning after the object was inactive.
/// </summary>
public sealed class Animator : Component, IMover
{
    /// <summary>Searches all layers for the first that has the state.</summary>
    private const int AnyLayer = -1;

    [Authored] private AnimatorData? m_Data;

    /// <summary>0 pauses.</summary>
    public float Speed = 1;

    private readonly HashSet<string> m_Triggers = [];
    private readonly HashSet<string> m_Flags = [];
    private AnimatorParameter[]? m_Parameters;
    private AnimatorRun[]? m_Runs;
    private bool m_BeginsAnew = true;

    /// <summary>Setting other data starts it at once.</summary>
    public AnimatorData? Data
    {
        get => m_Data;
        set
        {
            m_Data = value;
            Rebind();
        }
    }

    /// <summary>All triggers and flags of the data.</summary>
    public ReadOnlySpan<AnimatorParameter> Parameters =>
        m_Parameters ??= m_Data == null ? [] : [.. m_Data.Parameters];

    private AnimatorRun[] Runs => m_Runs ??= m_Data == null
        ? []
        : [.. m_Data.Layers.Select((layer, number) => new AnimatorRun(this, layer, number))];

    /// <summary>Returns a hash by which a state can be named, too.</summary>
    public static int HashOf(string state) => state.Aggregate(17, static (hash, letter) => hash * 31 + letter);

    /// <summary>Switches to a state before the call returns; its first pose is applied in the same frame.</summary>
    /// <param name="layer">−1 for the first layer that has the state.</param>
    /// <param name="normalisedTime">From 0 for the start to 1 for the end.</param>
    /// <param name="restarts">False continues a state that is already playing.</param>
    public void Play(string state, int layer = AnyLayer, float normalisedTime = 0, bool restarts = true)
    {
        if (!Play(run => run.Layer.Find(state), layer, normalisedTime, restarts))
            Log.ErrorOnce($"{this} has no state {state}.");
    }

    public void Play(int hash, int layer = AnyLayer, float normalisedTime = 0, bool restarts = true)
    {
        if (!Play(run => run.Layer.Find(hash), layer, normalisedTime, restarts))
            Log.ErrorOnce($"{this} has no state with the hash {hash}.");
    }

    public bool Has(string state, int layer = AnyLayer) => Has(HashOf(state), layer);

    public bool Has(int hash, int layer = AnyLayer) =>
        Runs.Where((_, number) => layer == AnyLayer || layer == number).Any(run => run.Layer.Find(hash) is not null);

    /// <summary>During a transition, this is the state that fades out.</summary>
    public AnimatorState? CurrentState(int layer = 0) => RunOf(layer)?.Current;

    /// <summary>The state that fades in, or null when there is no transition.</summary>
    public AnimatorState? NextState(int layer = 0) => RunOf(layer)?.Next;

    /// <summary>
    /// Time in the current state as a fraction of its length. Grows beyond 1 in loops and at the end.
    /// </summary>
    public float GetNormalisedTime(int layer = 0) => RunOf(layer)?.NormalisedTime ?? 0;

    /// <summary>Skips the events in between.</summary>
    public void SetNormalisedTime(float time, int layer = 0)
    {
        if (RunOf(layer) is { } run)
            run.NormalisedTime = time;
    }

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string name)
    {
        if (Knows(name))
            m_Triggers.Add(name);
    }

    public void ResetTrigger(string name)
    {
        if (Knows(name))
            m_Triggers.Remove(name);
    }

    public void SetFlag(string name, bool value)
    {
        if (!Knows(name))
            return;
        if (value)
            m_Flags.Add(name);
        else
            m_Flags.Remove(name);
    }

    public bool GetFlag(string name) => m_Flags.Contains(name);

    /// <summary>Applies the pose before the call returns, not in the animation stage.</summary>
    public void ShowNow()
    {
        foreach (var run in Runs)
            run.Show();
    }

    /// <summary>Searches for the animated objects again, after some were added, and restarts.</summary>
    public void Rebind()
    {
        foreach (var run in m_Runs ?? [])
            run.End();
        m_Runs = null;
        m_Parameters = null;
        m_BeginsAnew = true;
        if (!IsOn)
            return;
        Begin();
        // Otherwise the unanimated object would be visible for one frame, if a clip event calls this.
        ShowNow();
    }

    protected internal override void Enabled() => Begin();

    protected internal override void Disabled() => m_BeginsAnew = !SceneObject.IsActiveInTree;

    void IMover.Advance()
    {
        foreach (var run in Runs)
            run.Advance(SceneObject.Host.Clock);
    }

    internal bool UseTrigger(string name) => m_Triggers.Remove(name);

    internal void Tell(Action<IAnimatorListener> notice)
    {
        foreach (var listener in SceneObject.GetComponents<IAnimatorListener>())
            Guard.Run(listener, notice);
    }

    /// <summary>Calls a method on all components of this object that have it.</summary>
    internal void Call(ClipEvent happens)
    {
        Type[] arguments = happens.Argument is { } argument ? [argument.GetType()] : [];
        var isKnown = false;
        foreach (var component in SceneObject.GetComponents<Component>())
        {
            if (component.IsGone || MethodTable.Find(component.GetType(), happens.Method, arguments) is not { } method)
                continue;
            isKnown = true;
            Guard.Run(component, target => method.Invoke(target, happens.Argument is { } value ? [value] : []));
        }
        if (!isKnown)
            Log.ErrorOnce($"Nothing on {SceneObject.Path} has the method {happens.Method} that a clip calls.");
    }

    private protected override void Switched()
    {
        if (IsOn)
            SceneObject.Host.Movers.Add(this);
        else
            SceneObject.Host.Movers.Remove(this);
    }

    private void Begin()
    {
        if (!m_BeginsAnew)
            return;
        m_BeginsAnew = false;
        foreach (var run in Runs)
        {
            if (run.Layer.States is [var first, ..])
                run.Enter(first);
        }
    }

    private bool Play(Func<AnimatorRun, AnimatorState?> find, int layer, float normalisedTime, bool restarts)
    {
        if (!CanUse())
            return true;
        // Another component may call this before the animator is enabled, which must not reset the state afterwards.
        Begin();
        for (var number = 0; number < Runs.Length; number++)
        {
            if (layer != AnyLayer && layer != number || find(Runs[number]) is not { } state)
                continue;
            if (restarts || (Runs[number].Next ?? Runs[number].Current) != state)
                Runs[number].Enter(state, normalisedTime: normalisedTime);
            return true;
        }
        return m_Data == null;
    }

    private AnimatorRun? RunOf(int layer) => (uint)layer < (uint)Runs.Length ? Runs[layer] : null;

    private bool Knows(string parameter)
    {
        if (m_Data == null)
            return false;
        foreach (var known in Parameters)
        {
            if (known.Name == parameter)
                return true;
        }
        Log.ErrorOnce($"{this} knows nothing of {parameter}.");
        return false;
    }
}
