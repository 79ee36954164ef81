namespace Marrowick.Entities;

/// <summary>
/// Calls its systems in the order in which they were added. An exception is passed to the error handler, and the other
/// systems are still called. Without a handler here or in a parent group, it is thrown to the caller.
/// </summary>
public class SystemGroup : SwitchableSystem, IInitializeSystem, IExecuteSystem, ICleanupSystem, ITearDownSystem
{
    private readonly List<IInitializeSystem> m_InitializeSystems = [];
    private readonly List<IExecuteSystem> m_ExecuteSystems = [];
    private readonly List<ICleanupSystem> m_CleanupSystems = [];
    private readonly List<ITearDownSystem> m_TearDownSystems = [];
    private readonly List<SwitchableSystem> m_SwitchableSystems = [];
    private readonly List<ISystem> m_Systems = [];

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<ISystem> Systems => m_Systems;

    /// <summary>
    /// Called for exceptions of systems in this group, and in child groups without a handler of their own.
    /// </summary>
    public Action<ISystem, Exception>? ErrorHandler { get; set; }

    private protected override Action<ISystem, Exception>? NearestErrorHandler =>
        ErrorHandler ?? base.NearestErrorHandler;

    public virtual SystemGroup Add(ISystem system)
    {
        m_Systems.Add(system);
        if (system is IInitializeSystem initialize) m_InitializeSystems.Add(initialize);
        if (system is IExecuteSystem execute) m_ExecuteSystems.Add(execute);
        if (system is ICleanupSystem cleanup) m_CleanupSystems.Add(cleanup);
        if (system is ITearDownSystem tearDown) m_TearDownSystems.Add(tearDown);
        if (system is SwitchableSystem switchable)
        {
            m_SwitchableSystems.Add(switchable);
            switchable.Parent = this;
        }

        return this;
    }

    public override void Activate()
    {
        foreach (var system in m_SwitchableSystems) system.Activate();
    }

    public override void Deactivate()
    {
        foreach (var system in m_SwitchableSystems) system.Deactivate();
    }

    public virtual void Initialize() => CallEach(m_InitializeSystems, static system => system.Initialize());

    public virtual void Execute() => CallEach(m_ExecuteSystems, static system => system.Execute());

    public virtual void Cleanup() => CallEach(m_CleanupSystems, static system => system.Cleanup());

    public virtual void TearDown() => CallEach(m_TearDownSystems, static system => system.TearDown());

    private void CallEach<TSystem>(List<TSystem> systems, Action<TSystem> call) where TSystem : ISystem
    {
        foreach (var system in systems)
        {
            try
            {
                call(system);
            }
            catch (Exception error) when (NearestErrorHandler is not null)
            {
                NearestErrorHandler!(system, error);
            }
        }
    }
}
