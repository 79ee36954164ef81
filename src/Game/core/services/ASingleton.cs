namespace Marrowick.Game;

/// <summary>What all managers have in common, whatever their class.</summary>
public abstract class ASingleton
{
    /// <summary>In order of creation.</summary>
    private protected static List<ASingleton> Existing => GameState.Of<Managers>().Existing;

    /// <summary>Called on every existing manager when the game restarts.</summary>
    internal static void ForgetPlayerEverywhere()
    {
        // Some managers destroy themselves or others.
        foreach (var manager in Existing.ToArray())
        {
            if (Existing.Contains(manager))
                InvokeUtils.ProtectedInvoke(manager.ForgetPlayer);
        }
    }

    /// <summary>
    /// Clears everything that belongs to the player, because another one may log in. Running requests get no response.
    /// </summary>
    public virtual void ForgetPlayer() { }

    private sealed class Managers
    {
        public readonly List<ASingleton> Existing = [];
    }
}
