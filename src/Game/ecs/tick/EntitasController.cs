using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Runs a tree of systems during a level. Exceptions are logged and do not stop other systems.</summary>
public sealed class EntitasController
{
    private const int ReasonLength = 20;

    private static readonly Type[] s_AlwaysOmitClassesFromStackTrace =
        [typeof(Entity), typeof(InputEntity), typeof(GameEntity)];

    public event Action? OnUpdated;

    public SystemGroup? Systems
    {
        get;
        set
        {
            field = value;
            field?.ErrorHandler = static (_, fault) => Report(fault);
        }
    }

    public bool IsInitialized { get; private set; }

    public void Initialize(string sceneName)
    {
        DebugUtils.Setup();
        EntityAssetPoolerUtils.SetupVenuePools(sceneName);
        if (Systems is null)
            return;
        Systems.Activate();
        Systems.Initialize();
        IsInitialized = true;
    }

    public void Update()
    {
        if (!IsInitialized || Systems is null)
            return;
        Systems.Execute();
        Systems.Cleanup();
        InvokeUtils.ProtectedInvoke(OnUpdated);
    }

    /// <summary>Destroys all entities of the level.</summary>
    public void TearDown()
    {
        if (!IsInitialized)
            return;
        IsInitialized = false;
        Systems?.TearDown();
        Systems?.Deactivate();
        EntityAssetPoolerUtils.TearDown();
    }

    /// <summary>
    /// Recognises repeated errors by the beginning of the message, as the rest contains entity names.
    /// </summary>
    private static void Report(Exception fault)
    {
        var message = fault.Message;
        var blamed = fault is EntityRetainedException
            ? StringUtils.StripPrefixAndSuffixOrNull(message, "'", "' cannot retain")
            : null;
        DebugUtils.LogError(
            blamed ?? message[..Math.Min(message.Length, ReasonLength)],
            unrepeatedDetails: blamed is null ? null : message,
            forwardedException: fault,
            omitClassesFromStackTrace: s_AlwaysOmitClassesFromStackTrace,
            blamedMethodName: blamed,
            omitForwardedExceptionFromReasonMessage: true);
    }
}
