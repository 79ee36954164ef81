using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What all things in town have in common that lead somewhere.</summary>
public static class MapTapUtils
{
    /// <returns>False for one that gives already.</returns>
    public static bool Punch(SceneObject? target, float time, float strength = 1)
    {
        if (target == null || target.GetComponent<PunchScale>() != null)
            return false;
        var punch = target.AddComponent<PunchScale>();
        punch.SetPunchTime(time);
        punch.SetPunchStrength(strength);
        return true;
    }

    /// <summary>Keeps other taps off until the action begins.</summary>
    /// <param name="delay">Seconds.</param>
    public static void Announce(string sound, float delay, Action action)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null)
            input.PushDisable();
        PendingSceneChangeEvent.Post(true);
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
}
