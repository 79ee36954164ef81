using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Code shared by all buttons in town.</summary>
public static class MapTapUtils
{
    /// <returns>False when the object is already being animated.</returns>
    public static bool Punch(SceneObject? target, float time, float strength = 1)
    {
        if (target == null || target.GetComponent<PunchScale>() != null)
            return false;
        var punch = target.AddComponent<PunchScale>();
        punch.SetPunchTime(time);
        punch.SetPunchStrength(strength);
        return true;
    }

    /// <summary>Plays a sound and runs the action after a delay. Other taps are blocked meanwhile.</summary>
    /// <param name="delay">Seconds.</param>
    public static void Announce(string sound, float delay, Action action)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null)
            input.PushDisable();
        PendingSceneChangeEvent.Post(true);
        MapContentQueue.RememberButtonClick();
        AudioManager.Instance.PlaySound(sound);
        if (delay > 0)
            DelayedCallbackExecutor.Instance.Add(Act, delay);
        else
            Act();

        void Act()
        {
            PendingSceneChangeEvent.Post(false);
            if (input != null)
                input.PopDisable();
            InvokeUtils.ProtectedInvoke(action);
        }
    }

    /// <summary>
    /// Opens a window after such a delay, unless the player has gone elsewhere meanwhile. If rewards have come, it waits until
    /// they have been seen.
    /// </summary>
    public static void OpenFromTown(Action open)
    {
        if (MapSceneManager.IsTownOnTop)
            open();
        // Another click takes its place.
        else if (Runtime.Input.Touches.Length == 0
            && (SceneManager.Instance.IsTransitioning || RewardsModal.IsTownSeenBelow))
            DelayedCallbackExecutor.Instance.Add(() => OpenFromTown(open));
    }
}
