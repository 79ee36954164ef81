/*
 * Pauses the car's movement while its detector touches an occupied crossing. Trigger callbacks
 * collect the crossings, and each physics step prunes the list and sets the pause from what is
 * left.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stops a car while somebody is crossing the road.</summary>
public sealed class MapCar : Component
{
    /// <summary>Collider that extends in front of the car.</summary>
    [Authored] internal Collider detector;

    [Authored] internal CarMovement carMovement = null!;

    private readonly List<Collider> m_TouchingList = [];

    protected override void PhysicsStep()
    {
        // Destroyed colliders are dropped here too, so they cannot hold the car forever.
        m_TouchingList.RemoveAll(static touched => touched == null || !IsOccupied(touched));
        carMovement.isPaused = m_TouchingList.Count > 0;
    }

    protected override void TriggerEntered(Collider other)
    {
        // One entry per collider, so that the single Remove on leaving is enough.
        if (other.GetComponent<RegionSwitch>() != null && !m_TouchingList.Contains(other))
            m_TouchingList.Add(other);
    }

    protected override void TriggerLeft(Collider other) => m_TouchingList.Remove(other);

    private static bool IsOccupied(Collider crossing)
    {
        var found = crossing.GetComponent<RegionSwitch>();
        return found != null && found.switchOccupied;
    }
}
