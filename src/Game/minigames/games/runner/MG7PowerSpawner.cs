/*
 * Lets time build up during play and, once it reaches a randomly drawn interval, copies a random
 * prefab to a spawn point that has enough room. The objects are kept in a list shared by all
 * spawners, so the spacing also holds between spawners, and starting or destroying one of them
 * empties the list for all. Each object gets DeregisterPower as its callback and so leaves the
 * list when it destroys itself.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Spawns objects of one kind in the lanes, at a distance from others.</summary>
public sealed class MG7PowerSpawner : Component, IMiniGameplayEventsReceiver, IMiniGameParamsReceiver
{
    private const float LeastDistance = 3;

    [Authored] internal Transform[] m_PowerSpawnPoints = [];
    [Authored] internal SceneObject[] m_MinePowerPrefab = [];
    [Authored] internal SceneObject[] m_EnergyPowerPrefab = [];

    /// <summary>Spawns energy at the server's rate. Otherwise spawns mines at the intervals below.</summary>
    [Authored] internal bool m_UseParameters = true;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_MinInterval = 1;
    [Authored] internal float m_MaxInterval = 6;

    /// <summary>Where the first object is spawned. Null for any lane.</summary>
    [Authored] internal Transform? m_FirstSpawnPoint;

    private readonly Dictionary<PowerType, float> m_PowerProbabilities = [];
    private float m_PowerSpeed = 2;
    private float m_Timer;
    private bool m_IsRunning, m_HasSpawned;

    private static List<SceneObject> Powers => MG7Powers.Shared.All;

    public static void RegisterPower(SceneObject power)
    {
        if (!Powers.Contains(power))
            Powers.Add(power);
    }

    public static void DeregisterPower(SceneObject power) => Powers.Remove(power);

    public void GameStartEvent() => m_IsRunning = true;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        m_PowerSpeed = paramsHelper.GetFloatParameter(ParameterName.Powerspeed);
        // A spawner without this flag keeps its authored intervals and takes only the mine weight,
        // so each spawner normally holds a weight for a single type.
        if (!m_UseParameters)
        {
            m_PowerProbabilities[PowerType.mine] = paramsHelper.GetFloatParameter(ParameterName.Bombprobability);
            return;
        }
        m_PowerProbabilities[PowerType.energy] = paramsHelper.GetFloatParameter(ParameterName.Energyprobability);
        m_MinInterval = paramsHelper.GetFloatParameter(ParameterName.Bombmininterval);
        m_MaxInterval = paramsHelper.GetFloatParameter(ParameterName.Bombmaxinterval);
    }

    protected override void Started() => Powers.Clear();

    protected override void Frame()
    {
        if (!m_IsRunning || !MiniGameplayManager.IsPlaying)
            return;
        // Drawn anew in each frame, so the wait tends to end early in the range. With 1 to 6
        // seconds and a timer at 2, any draw up to 2 spawns; at 6 every draw does. An empty list
        // makes a spawner that uses parameters try at once.
        var interval = m_UseParameters && Powers.Count == 0 ? 0 : Runtime.Random.Range(m_MinInterval, m_MaxInterval);
        m_Timer += Runtime.Clock.FrameTime;
        if (interval > m_Timer)
            return;
        var place = m_PowerSpawnPoints[Runtime.Random.Range(0, m_PowerSpawnPoints.Length)];
        // Replaces the random lane until the first spawn has gone through, even if that takes
        // several attempts.
        if (!m_HasSpawned && m_FirstSpawnPoint != null)
            place = m_FirstSpawnPoint;
        // Leaves the timer as it is, so the next frame can try again. Hidden rocks stay in the
        // shared list but don't block a lane.
        if (Powers.Concat(MG7Powers.Shared.Stones).Any(IsNear))
            return;
        Send(place);
        (m_Timer, m_HasSpawned) = (0, true);

        bool IsNear(SceneObject other) =>
            other.IsActiveInTree && Vector3.Distance(other.Transform.Position, place.Position) < LeastDistance;
    }

    protected override void Destroyed() => Powers.Clear();

    private void Send(Transform place)
    {
        var templates = ChooseType() == PowerType.mine ? m_MinePowerPrefab : m_EnergyPowerPrefab;
        // Nothing appears if there is no prefab for the chosen type, yet the caller still restarts
        // the timer.
        if (templates.Length == 0)
            return;
        var made = templates[Runtime.Random.Range(0, templates.Length)].CopyUnder(place.SceneObject);
        made.Transform.LocalPosition = Vector3.Zero;
        var power = made.GetComponent<MG7Power>()!;
        (power.speed, power.destroying) = (m_PowerSpeed, DeregisterPower);
        RegisterPower(made);
    }

    private PowerType ChooseType()
    {
        // Weights need not add up to 1, as the draw is scaled by their sum. With 1 for mines and 3
        // for energy, a draw of 2.5 passes over the mines, drops to 1.5 and selects energy.
        // Without weights, or with only zeros, the result is energy.
        var drawn = Runtime.Random.Value * m_PowerProbabilities.Values.Sum();
        foreach (var (type, weight) in m_PowerProbabilities)
        {
            if (weight > drawn)
                return type;
            drawn -= weight;
        }
        return PowerType.energy;
    }
}
