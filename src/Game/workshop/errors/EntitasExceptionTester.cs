/*
 * Runs the game's entity systems from a scene component and throws chosen entity exceptions during
 * their update. The buttons merely change counters; Frame updates the controller, whose OnUpdated
 * event leads to TryThrowException, which reads the counters and throws. The two dedicated buttons
 * exclude each other, while the entries of m_ExceptionThrowerButtons each throw up to a requested
 * number of times. Enabled subscribes, builds the systems and initializes them, and Disabled
 * undoes this, so the two must stay symmetrical.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Triggers common mistakes with entities while systems run, to show how they are reported.</summary>
public sealed class EntitasExceptionTester : Component
{
    public static readonly Action EntityDoesNotHaveComponentExceptionAction = ThrowEntityDoesNotHaveComponentException;

    [Authored] internal ExceptionThrowerButton[] m_ExceptionThrowerButtons = [];
    [Authored] internal ButtonAdv m_EntityAlreadyHasComponentButton;
    [Authored] internal Label m_NumEntityAlreadyHasComponentExceptionsText;
    [Authored] internal ButtonAdv m_EntityIsAlreadyRetainedByOwnerButton;
    [Authored] internal Label m_NumEntityIsAlreadyRetainedByOwnerExceptionsText;

    /// <summary>
    /// A kind with pending throws needs an entry here, because TryThrowException uses the indexer,
    /// which throws KeyNotFoundException for a missing key.
    /// </summary>
    private readonly Dictionary<ExceptionType, Action> m_ExceptionActions = new()
    {
        [ExceptionType.EntityDoesNotHaveComponentException] = EntityDoesNotHaveComponentExceptionAction,
    };

    private readonly EntitasController m_Entitas = new();
    private int m_NumEntityAlreadyHasComponentExceptions;
    private int m_NumEntityIsAlreadyRetainedByOwnerExceptions;
    private Action? m_OnEntitasUpdated;

    public enum ExceptionType
    {
        Undefined,
        EntityDoesNotHaveComponentException,
    }

    /// <summary>Created on first use and kept.</summary>
    public GameEntity RetainedEntity => field ??= Contexts.sharedInstance.game.CreateEntity();

    /// <summary>
    /// A newly created entity has no quantity component yet, so reading the property is what
    /// throws. The discard makes the read a valid statement.
    /// </summary>
    public static void ThrowEntityDoesNotHaveComponentException() =>
        _ = Contexts.sharedInstance.game.CreateEntity().quantity;

    public void ThrowEntityAlreadyHasComponent()
    {
        m_NumEntityAlreadyHasComponentExceptions++;
        m_NumEntityIsAlreadyRetainedByOwnerExceptions = 0;
        ShowNumbers();
    }

    public void ThrowEntityIsAlreadyRetainedByOwner()
    {
        m_NumEntityIsAlreadyRetainedByOwnerExceptions++;
        // Clearing the other counter switches the kind of mistake; TryThrowException tests that
        // one first and would not get to this one. After three presses of the other button and one
        // of this, the labels show 0 and 1.
        m_NumEntityAlreadyHasComponentExceptions = 0;
        ShowNumbers();
    }

    protected override void Enabled()
    {
        m_EntityAlreadyHasComponentButton.Bind(ThrowEntityAlreadyHasComponent);
        m_EntityIsAlreadyRetainedByOwnerButton.Bind(ThrowEntityIsAlreadyRetainedByOwner);
        foreach (var thrower in UsableThrowers())
            thrower.exceptionButton.Bind(thrower.WillThrowException);
        m_OnEntitasUpdated ??= TryThrowException;
        // Removing before adding keeps a single subscription even if one is already present.
        m_Entitas.OnUpdated -= m_OnEntitasUpdated;
        m_Entitas.OnUpdated += m_OnEntitasUpdated;
        // Each enabling gets new systems, assigned before Initialize so that it does not act on
        // those torn down by Disabled.
        m_Entitas.Systems = new MarrowickSystems(Contexts.sharedInstance);
        m_Entitas.Initialize("ErrorTester");
    }

    protected override void Disabled()
    {
        m_EntityAlreadyHasComponentButton.Unbind(ThrowEntityAlreadyHasComponent);
        m_EntityIsAlreadyRetainedByOwnerButton.Unbind(ThrowEntityIsAlreadyRetainedByOwner);
        foreach (var thrower in UsableThrowers())
            thrower.exceptionButton.Unbind(thrower.WillThrowException);
        m_Entitas.OnUpdated -= m_OnEntitasUpdated;
        m_Entitas.TearDown();
    }

    protected override void Frame() => m_Entitas.Update();

    /// <summary>
    /// Used for both binding and unbinding, so the same buttons are released as long as no type
    /// changes while the component is enabled.
    /// </summary>
    private IEnumerable<ExceptionThrowerButton> UsableThrowers() =>
        m_ExceptionThrowerButtons.Where(static thrower => thrower.exceptionType != ExceptionType.Undefined);

    /// <summary>Triggers one mistake per frame. The first two kinds repeat in every frame.</summary>
    private void TryThrowException()
    {
        // These counters are not lowered here, and a throw leaves the method, so the authored
        // entries below wait while either is positive.
        if (m_NumEntityAlreadyHasComponentExceptions > 0)
            throw new ComponentPresentException(
                0, "Testing EntityAlreadyHasComponent.", "Expect no repetitions in console log or Crashlytics.");
        if (m_NumEntityIsAlreadyRetainedByOwnerExceptions > 0)
            throw new EntityRetainedException(RetainedEntity, this);
        foreach (var thrower in m_ExceptionThrowerButtons)
        {
            if (thrower.numExceptionsThrown >= thrower.numExceptionsToThrow)
                continue;
            // Counted before the action, because the action throws and skips whatever follows.
            // With 2 to throw and 0 thrown, the entry throws in two updates; then 2 >= 2 passes
            // the turn to the next entry.
            thrower.numExceptionsThrown++;
            m_ExceptionActions[thrower.exceptionType]();
        }
    }

    private void ShowNumbers()
    {
        m_NumEntityAlreadyHasComponentExceptionsText.Text = $"{m_NumEntityAlreadyHasComponentExceptions}";
        m_NumEntityIsAlreadyRetainedByOwnerExceptionsText.Text =
            $"{m_NumEntityIsAlreadyRetainedByOwnerExceptions}";
    }

    /// <summary>Button for a kind of mistake, with the number of times to make it.</summary>
    public sealed class ExceptionThrowerButton
    {
        [Authored] internal ExceptionType exceptionType;
        [Authored] internal ButtonAdv? exceptionButton;
        [Authored] internal Label? numExceptionsToThrowText;
        [Authored] internal int numExceptionsToThrow;
        [Authored] internal int numExceptionsThrown;

        public void WillThrowException()
        {
            // Raises the target and not the number thrown, so each click adds one pending throw: 3
            // of 3 becomes 3 of 4.
            numExceptionsToThrow++;
            if (numExceptionsToThrowText != null)
                numExceptionsToThrowText.Text = $"{numExceptionsToThrow}";
        }
    }
}
