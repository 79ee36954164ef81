namespace Marrowick.Engine;

/// <summary>
/// Moves the fields of its object and of all below it by the states of its data. Poses are written in the animation
/// stage of a frame. An object that was switched off and on begins anew.
/// </summary>
public sealed class Animator : Component, IMover
{
    /// <summary>For the layer: the first that has the state.</summary>
    private const int AnyLayer = -1;

    [Authored] private AnimatorData? m_Data;

    /// <summary>0 stands still.</summary>
    public float Speed = 1;

    private readonly HashSet<string> m_Triggers = [];
    private readonly HashSet<string> m_Flags = [];
    private AnimatorParameter[]? m_Parameters;
    private AnimatorRun[]? m_Runs;
    private bool m_BeginsAnew = true;

    /// <summary>Another one begins at once.</summary>
    public AnimatorData? Data
    {
        get => m_Data;
        set
        {
            m_Data = value;
            Rebind();
        }
    }

    /// <summary>All triggers and truth values by which the data can be led.</summary>
    public ReadOnlySpan<AnimatorParameter> Parameters =>
        m_Parameters ??= m_Data == null ? [] : [.. m_Data.Parameters];

    private AnimatorRun[] Runs => m_Runs ??= m_Data == null
        ? []
        : [.. m_Data.Layers.Select((layer, number) => new AnimatorRun(this, layer, number))];

    /// <summary>The number by which a state can be named too.</summary>
    public static int HashOf(string state) => state.Aggregate(17, static (hash, letter) => hash * 31 + letter);

    /// <summary>Switches to a state before the call returns; its first pose is written in the same frame.</summary>
    /// <param name="layer">−1: the first that has the state.</param>
    /// <param name="normalisedTime">0 is the start, 1 the end.</param>
    /// <param name="restarts">Otherwise a state that is current already just goes on.</param>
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

    /// <summary>While states blend it is the one that fades out.</summary>
    public AnimatorState? CurrentState(int layer = 0) => RunOf(layer)?.Current;

    /// <summary>The one that fades in; none while nothing blends.</summary>
    public AnimatorState? NextState(int layer = 0) => RunOf(layer)?.Next;

    /// <summary>Of the current state: 1 is its end. It runs on behind that.</summary>
    public float GetNormalisedTime(int layer = 0) => RunOf(layer)?.NormalisedTime ?? 0;

    /// <summary>Events that are jumped over do not come.</summary>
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

    /// <summary>Writes the pose before the call returns, not in the animation stage.</summary>
    public void ShowNow()
    {
        foreach (var run in Runs)
            run.Show();
    }

    /// <summary>Looks for its objects anew, after some were added, and begins anew.</summary>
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
        // Otherwise a clip that calls this would leave the plain object in the picture.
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
        // Neighbours that are switched on earlier may choose a state: it must last.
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
